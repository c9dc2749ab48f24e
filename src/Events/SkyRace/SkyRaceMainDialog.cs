/*
 * Shows the race as lanes of planes and, when a result is waiting, plays its end and closes by
 * itself. InitUI fills the boxes and lanes from the manager, and InitPlayer places each plane at
 * its last shown level and schedules its flight. With a result, the exits are shut and ShowEnd
 * runs beside those flights, so its first wait has to outlast them. It then marks the result as
 * seen, gives the reward and may lead to the invitation.
 */
using System.Collections;
using System.Numerics;
using Engine.Animation;
using Engine.Layout;
using Events.Contests;
using Game.Profile;

namespace Events.SkyRace;

/// <summary>
/// The planes fly from where they were last seen to where they are. A race that is over then shows its end.
/// </summary>
public sealed class SkyRaceMainDialog : ShowingUIDialog
{
    /// <summary>
    /// Track is the distance that the target level spans; Start and Flight are seconds, and ShowEnd
    /// builds its wait from them.
    /// </summary>
    const float Track = 640, Start = 0.8f, Flight = 2;

    /// <summary>The player's own lane is higher than the others.</summary>
    const float OwnLane = 108, Ledge = 98;

    static SkyRaceManager Race => SkyRaceManager.Instance;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        CountdownText.Start(Node, "Top/Time/Text", Race.GetExpireDateTime(), form: TimeForm.DaysUpper);
        Node.Write("ContentPanel/Text",
            $"Be among the first three to gain {Race.TargetLv} level{(Race.TargetLv == 1 ? "" : "s")}!");
        // Boxes are named from 1 but asked for from 0, and the first missing name ends the loop.
        for (var i = 0; Node.Find($"ContentPanel/Box{i + 1}") is { } box; i++)
            box.Get<AwardRow>("AwardPanel")!.Show(Race.Box(i));
        var lanes = Node.Find("ContentPanel/Lanes")!;
        foreach (var (i, lane) in lanes.Children.Index())
        {
            lane.ActiveSelf = i < Race.mSkyRaceUsers.Count;
            if (lane.ActiveSelf) InitPlayer(lane, Race.mSkyRaceUsers[i]);
        }
        Node.OnTap("Ledge/BtnAccept", () =>
        {
            AddCloseOnClick(EventDoor.GoPlay);
            Close();
        });
        // The race has the buttons' place too.
        if (Race.HasResult) lanes.OffsetMin -= new Vector2(0, Ledge);
        // From here on only ShowEnd closes the dialog, so the back button and the other ways out
        // are taken away.
        if (!Race.HasResult) return;
        bResponseBackButton = false;
        foreach (var door in new[] { "Top/BtnClose", "Top/BtnInfo", "Ledge" }) Node.Switch(door, false);
        Run(ShowEnd(Race.Fail, Race.Rank));
    }

    /// <summary>The lanes share the height, also when the window changes it.</summary>
    protected override void LateUpdate()
    {
        var lanes = Node.Find("ContentPanel/Lanes")!;
        var shown = lanes.Children.Where(static lane => lane.ActiveSelf).ToList();
        // With 500 of height and lanes adding up to 460, five lanes get gaps of 40 / 4 = 10. The
        // floor of 1 keeps a single lane from dividing by zero.
        lanes.Get<Column>()!.Spacing =
            (lanes.Size.Y - shown.Sum(static lane => lane.Size.Y)) / Math.Max(1, shown.Count - 1);
    }

    void InitPlayer(Node lane, SkyRaceUser racer)
    {
        var (plane, last) = (lane.Find("Plane")!, Race.GetLastLv(racer.uid));
        var own = racer.uid == AccountManager.Instance.uid;
        lane.Write("Text", own ? PersonalDetailManager.GetPlayerName() : racer.name == "" ? racer.uid : racer.name);
        lane.Switch("Own", own);
        lane.Switch("Plane/Pilot", own);
        if (own)
        {
            lane.SizeDelta = lane.SizeDelta with { Y = OwnLane };
            lane.Get<AvatarIconUI>("Plane/Pilot")!.InitAatar(racer.uid, racer.url, racer.frameUrl);
        }
        lane.Get<AvatarIconUI>("AvatarUI")!.InitAatar(racer.uid, racer.url, racer.frameUrl);
        // For a target of 10 levels a step is 64, so a plane last seen at level 4 starts 256 to
        // the right of its origin.
        var (origin, step) = (plane.AnchoredPosition, new Vector2(Track / Math.Max(1, Race.TargetLv), 0));
        plane.AnchoredPosition = origin + step * last;
        plane.Write("Text", $"{last}");
        // Those who finish cross the line in the order of their places.
        var flight = racer.addLv >= Race.TargetLv && racer.rank is >= 1 and <= 3 ? 1 + racer.rank * 0.5f : Flight;
        // The first three take 1.5, 2 and 2.5 seconds, the others 2.
        this.After(Start, () => plane.MoveTo(origin + step * racer.addLv, flight));
        // The new level is written on landing, or without delay when the plane has nothing to fly.
        this.After(last == racer.addLv ? 0 : Start + flight, () =>
        {
            plane.Write("Text", $"{racer.addLv}");
            if (racer.addLv < Race.TargetLv || racer.rank is < 1 or > 3) return;
            plane.ActiveSelf = false;
            lane.Switch("Rank", true);
            lane.Picture("Rank", $"medal{racer.rank}");
            lane.Find("Rank")!.Pop(2);
        });
    }

    IEnumerator ShowEnd(bool lost, int place)
    {
        // This makes 3.8 seconds, while the third plane lands latest, after 0.8 + 2.5 = 3.3.
        yield return Wait.Seconds(Start + Flight + 1);
        // Comes before the check of IsClosed below, which stays false as long as a result is
        // unseen.
        Race.Forget();
        AudioEntity.Instance.PlayEffect(lost ? "sad" : "gift");
        if (!lost && Node.Find($"ContentPanel/Box{place}/Chest") is { } chest)
        {
            chest.Get<Image>()!.Picture += "-open";
            chest.Pop(1.6f);
            yield return Wait.Seconds(1);
            yield return Rewards.RunPoint("OnSkyRaceSettlement");
        }
        // A loser is always led to the invitation, which also tells of the defeat; a winner only
        // if another race can still begin.
        if (lost || !Race.IsClosed)
            AddCloseOnClick(() => Race.OpenDialog(nameof(SkyRaceActivityDialog), part: "Activity",
                action: new QMAction(new() { ["Fail"] = lost }, null)));
        Close();
    }
}
