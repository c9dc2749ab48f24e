/*
 * Splits the button by membership: members get the base class's refresh and click, others the lock
 * animation and a way to the club. A buff message repeats the whole refresh, a chest count message
 * only the red point.
 */
using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The travel board in the lobby's strip; it is locked for all but the winner club's members.</summary>
public sealed class LobbyFantacyTravelGameButton : LobbyIndieGameButton
{
    public override IndieGameBase GetGameManagerInstance() => Trip;

    protected override string LockText(int level) => "UNLOCK WINNER CLUB TO ENTER";

    protected override void Created()
    {
        base.Created();
        Node.Write("Level/Text", "MEMBERS");
        Listen(BuffDataManager.RefreshBuffMsg, RefreshButtonUI);
        Listen(TravelMsg.BoxCount, () => OnCardsChanged(false));
    }

    protected override void OnCardsChanged(bool bySpin) =>
        Node.Get<RedPointUI>("RedPoint")?
            .RefreshUI(FantacyTravelGameManager.IsMember ? Trip.GetsNumberOfAllBoxes() : 0);

    public override void RefreshButtonUI()
    {
        if (FantacyTravelGameManager.IsMember) base.RefreshButtonUI();
        else PlayAnimation(Lock);
        // Runs in both cases, so the red point falls to 0 when a membership has ended.
        OnCardsChanged(false);
    }

    public override void OnButtonClick()
    {
        // The lock tip is the fallback for when OpenClub returns false.
        if (FantacyTravelGameManager.IsMember) base.OnButtonClick();
        else if (!FantacyTravelGameManager.OpenClub())
            Node.Get<CommonAniTipPanel>("LockTipPanel")?.OnCommonAniTipButtonClick();
    }
}
