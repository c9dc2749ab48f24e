using System.Collections;
using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>
/// The town of the present level, and all that follows a roll: dice, drive, new circle, site's reward, building.
/// A town is the part "CircleRoadGameLevel" and its number, with the closed road "Way" and its "Buildings".
/// </summary>
public sealed class CircleRoadGameMainPanel : Component
{
    [Child("ContentPanel/Sites")] Node sites = null!;
    [Child("ContentPanel/Awards")] Node mAwardParent = null!;
    [Child("ContentPanel/Token")] VirtualPlayer mIndieGamePlayer = null!;
    [Child("ContentPanel/Flag")] CircleRoadGameFlagFlyPanel flag = null!;
    [Child("Ledge/BtnRoll")] CircleRoadGameDiceButton dice = null!;
    [Child("Ledge/Building")] CircleRoadGameBuildingPanel building = null!;
    [Child("Top/Dash")] CircleRoadGameDashPanel dash = null!;
    [Child("Top/Prize")] CircleRoadGameNowLevelAwardUI prize = null!;

    readonly List<Node> mCircleRoadGamePosNodeUIList = [];
    readonly List<CircleRoadGameNodeItemUIAwardPanel> mCircleRoadGameNodeItemUIAwardPanelList = [];
    Node? _town;

    /// <summary>The site that the token is shown on; 0 is before the road.</summary>
    public int nowNodeIndex { get; private set; }

    /// <summary>A roll is being shown.</summary>
    public bool IsMoving { get; private set; }

    public int mEndNode => mCircleRoadGamePosNodeUIList.Count;
    static CircleRoadGameManager Town => CircleRoadGameManager.Instance;

    protected override void Created()
    {
        Listen<int>(RoadMsg.Rolled, sum => Run(PlayerMove(sum)));
        foreach (var message in new[] { RoadMsg.Status, RoadMsg.NewLevel, RoadMsg.NewRound }) Listen(message, Redraw);
    }

    protected override void Started()
    {
        Town.Board = this;
        Redraw();
    }

    /// <summary>Shows the manager's state, whatever was going on, and offers the awards that wait.</summary>
    void Redraw()
    {
        StopAll();
        IsMoving = false;
        dice.OnRollFailed();
        flag.PlayAnimation("normal");
        mAwardParent.ActiveSelf = true;
        LayTown();
        nowNodeIndex = Math.Min(Town.mNowSite, mEndNode);
        PlaceToken();
        Turn();
        foreach (var panel in mCircleRoadGameNodeItemUIAwardPanelList.Skip(nowNodeIndex)) panel.Appear();
        building.Show(_town!);
        prize.Show();
        Run(OfferAwards());
    }

    /// <summary>In another town, or after a failed roll, it comes up where it now stands.</summary>
    void PlaceToken()
    {
        var (token, before) = (mIndieGamePlayer.Node, mIndieGamePlayer.Node.WorldPosition);
        mIndieGamePlayer.StandOn(mCircleRoadGamePosNodeUIList[(nowNodeIndex + mEndNode - 1) % mEndNode]);
        if (token.WorldPosition == before) return;
        token.Scale = default;
        token.ScaleTo(System.Numerics.Vector2.One, 0.3, ActionCurve.EaseOutBack, delay: 0.1);
    }

    void LayTown()
    {
        foreach (var old in sites.Children.Concat(mAwardParent.Children).ToArray()) old.DestroyNow();
        mCircleRoadGamePosNodeUIList.Clear();
        mCircleRoadGameNodeItemUIAwardPanelList.Clear();
        var name = FormattableString.Invariant($"CircleRoadGameLevel{Town.ShownLevel}");
        var last = _town;
        _town = Node.Find("Ground")!.Add(Templates.Load(name) ?? throw new FileNotFoundException($"No part '{name}'"));
        if (last != null) Leave(last);
        var (level, way) = (_town.Get<CircleRoadGameLevel>()!, _town.Get<Road>("Scenery/Way")!);
        Node.Write("Top/Sign/Title", level.title);
        // The road begins at the flag, which is the last site.
        var places = way.Spread(level.sites);
        for (var order = 1; order <= places.Length; order++)
        {
            var (site, award) = (sites.Add(Templates.Load("CircleRoadSite")!), Templates.Load("CircleRoadSiteAward")!);
            var panel = award.Get<CircleRoadGameNodeItemUIAwardPanel>()!;
            (award.Name, panel.mOrder, panel.IsAhead) = (FormattableString.Invariant($"Award_{order}"), order, IsAhead);
            // By local places: the layers lie on each other, but rise at different speeds when the dialog opens.
            mAwardParent.Add(award).LocalPosition = site.LocalPosition = places[order % places.Length];
            mCircleRoadGamePosNodeUIList.Add(site);
            mCircleRoadGameNodeItemUIAwardPanelList.Add(panel);
        }
        flag.Node.LocalPosition = places[0];
    }

    /// <summary>One town fades over the next. The same one, laid anew, looks as before.</summary>
    void Leave(Node last)
    {
        if (last.Name == _town!.Name)
        {
            last.DestroyNow();
            return;
        }
        last.SiblingIndex = int.MaxValue;
        var group = last.GetOrAdd<Engine.Graphics.Group>();
        Tween.Run(1f, 0f, 0.25, alpha => group.Alpha = alpha, end: last.Destroy, owner: group);
    }

    bool IsAhead(int order) => order > nowNodeIndex;

    /// <summary>The car looks where it drives next.</summary>
    void Turn() => mIndieGamePlayer.Node.Get<Image>("Car")!.Flip =
        mCircleRoadGamePosNodeUIList[nowNodeIndex % mEndNode].LocalPosition.X > mIndieGamePlayer.Node.LocalPosition.X;

    public void ShowRoll(int die1, int die2)
    {
        IsMoving = true;
        Block(true);
        dice.OnRollResponse(die1, die2);
    }

    /// <summary>Keeps hands off the ledge, and the player on the road.</summary>
    void Block(bool on)
    {
        Node.Switch("Ledge/Block", on);
        Node.Switch("Top/BtnClose", !on);
    }

    IEnumerator PlayerMove(int rollNum)
    {
        if (nowNodeIndex + rollNum > mEndNode)
        {
            rollNum -= mEndNode - nowNodeIndex;
            yield return Drive(mEndNode - nowNodeIndex, stops: false);
            yield return TestSwitchCircle();
        }
        yield return Drive(rollNum, stops: true);
        Town.CircleRoadGameMoveEnd();
        if (mCircleRoadGameNodeItemUIAwardPanelList.ElementAtOrDefault(nowNodeIndex - 1) is { } site)
            yield return site.OnPlayerMoveEnd(dice.Node, prize.Node, building.Site);
        yield return building.Build();
        IsMoving = false;
        if (Town.mShowLevelAward) yield return OfferAwards();
        else Block(false);
    }

    /// <param name="stops">The last site's reward is dealt; all others break.</param>
    IEnumerator Drive(int steps, bool stops)
    {
        var last = nowNodeIndex + steps;
        var way = VirtualPlayer.Way(nowNodeIndex - 1, steps, mEndNode);
        return mIndieGamePlayer.Walk(mCircleRoadGamePosNodeUIList, way, site =>
        {
            nowNodeIndex = site + 1;
            mCircleRoadGamePosNodeUIList[site].Get<Animator>()!.Trigger("hit");
            if (nowNodeIndex < last || !stops) mCircleRoadGameNodeItemUIAwardPanelList[site].CheckDoAwardBreak();
            Turn();
            return null;
        });
    }

    /// <summary>The flag flies to the dash, whose reward may be due, and the sites are filled anew.</summary>
    IEnumerator TestSwitchCircle()
    {
        Town.PlaySound("lap");
        yield return flag.StartFly(dash.Node.Find("Icon")!);
        yield return dash.CheckRefreshDashProgress();
        nowNodeIndex = 0;
        Stage.Bus.Send(RoadMsg.NewCircle);
        yield return Wait.Seconds(1);
    }

    /// <summary>The awards of dash, level and round, as far as they wait. The last two lead on to a new town.</summary>
    IEnumerator OfferAwards()
    {
        var waits = Town.mShowLevelAward || Town.mShowFinalAward;
        Block(waits || dash.IsDue);
        Fade.Out(Node.Find("ContentPanel/Finish"));
        // A town that is built has nothing more to give.
        mAwardParent.ActiveSelf = !waits;
        if (dash.IsDue) yield return dash.CheckRefreshDashProgress();
        if (waits) yield return Wait.Seconds(0.8);
        if (Town.mShowLevelAward)
        {
            building.Dim(true);
            Fade.Show(Node.Find("ContentPanel/Finish"));
            Town.PlaySound("building_all");
            yield return prize.Open();
            Town.OpenIndieGameLevelAwardDialog();
        }
        else if (Town.mShowFinalAward)
        {
            Stage.Bus.Send(RoadMsg.FinalAward);
            yield return Wait.Seconds(1.5);
            Town.OpenIndieGameFinalAwardDialog();
        }
        Block(false);
    }

    /// <summary>For the dice button: an award whose dialog was left comes up again.</summary>
    public bool OffersAward()
    {
        if (Town.IsRequesting || !(Town.mShowLevelAward || Town.mShowFinalAward)) return false;
        Run(OfferAwards());
        return true;
    }
}
