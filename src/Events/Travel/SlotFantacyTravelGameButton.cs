using Game.Slots.Runtime;
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The travel board beside a member's reels. A common chest flies to it, a better one is announced.</summary>
public sealed class SlotFantacyTravelGameButton : SlotIndieGameButton
{
    [Child("FlyPanel")] CommonBezierPathMove flight = null!;

    Node? _betTip;

    /// <summary>The spin's own; a free one may be opened while the reels run.</summary>
    string _spun = "";

    public override IndieGameBase GetGameManagerInstance() => Trip;

    protected override void Created()
    {
        base.Created();
        Listen(TravelMsg.BoxSpun, () => (CheckUpdate, _spun) = (true, Trip.newBox));
        Listen(TravelMsg.BoxCount, RefreshRedPointUI);
        Listen(BuffDataManager.RefreshBuffMsg, CheckWinnerClubBuff);
        _betTip = Node.GetAbove<SlotController>()?.Node.Find("Tips")?
            .Add(Templates.Load(nameof(SlotFantacyTravelGameSliderTipPanel))!);
        CheckWinnerClubBuff();
    }

    protected override void Gone()
    {
        base.Gone();
        _betTip.Living()?.Destroy();
    }

    /// <summary>Membership may begin or end between two spins: the rail then makes room, or closes the gap.</summary>
    public void CheckWinnerClubBuff()
    {
        if (Node.ActiveSelf == FantacyTravelGameManager.IsMember) return;
        Node.ActiveSelf = FantacyTravelGameManager.IsMember;
        Stage.Bus.Send(PendantManager.RefreshMyParentPendantMsg, Get<PendantItem>()?.PendantSlotType ?? "");
    }

    public override bool CheckEnableShowReadyRoll() => true;

    public override void RefreshRedPointUI() =>
        Node.Get<RedPointUI>("RedPoint")?.RefreshUI(Trip.GetsNumberOfAllBoxes());

    public override void OnOneSpinEndMsg()
    {
        if (!CheckUpdate || !Trip.IsAllBackLoadBundleLoad()) return;
        CheckUpdate = false;
        if (_spun != FantacyTravelGameManager.Common)
        {
            if (Trip.bestBox == null || Rank(_spun) > Rank(Trip.bestBox)) Trip.bestBox = _spun;
            this.After(0.3f, CollectBox);
            return;
        }
        flight.mFlyStartPos!.WorldPosition = default;
        flight.DoMissionStarFly(() =>
        {
            if (Destroyed) return;
            PlayAnimation("up");
            RefreshRedPointUI();
        });
    }

    public void CollectBox() => this.After(0.5f, () =>
    {
        PlayAnimation("win");
        RefreshRedPointUI();
        BetweenSpins.Announce(Tell);
    });

    /// <summary>Several that have come since the last time are told together, by the best.</summary>
    void Tell()
    {
        if (Destroyed || Stage.Clock.Time < Trip.quietUntil) return;
        Trip.quietUntil = Stage.Clock.Time + 300;
        var box = Trip.bestBox;
        Trip.bestBox = null;
        if (box != null && !CheckIndieGameReadyDialogIsShowing()) Trip.OpenCollectBoxDialog(box: box);
    }

    static int Rank(string box) => Array.IndexOf(FantacyTravelGameManager.BoxTypes, box);
}
