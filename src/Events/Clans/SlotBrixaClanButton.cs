/*
 * Shows the clan chest's level and the progress of points beside the reels, and enters the clan on
 * a click. Created subscribes to two messages and then runs both handlers itself, so the button is
 * filled before the first message comes.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans;

/// <summary>The member's chest beside the reels, with the way to the next.</summary>
public sealed class SlotBrixaClanButton : SlotIndieGameButton
{
    public override IndieGameBase GetGameManagerInstance() => Clan;

    protected override void Created()
    {
        base.Created();
        Listen(ClanMsg.MateData, RefreshMateData);
        Listen(ClanMsg.ChestLevelUp, ChestLevelUp);
        ChestLevelUp();
        RefreshMateData();
    }

    public override void OnButtonClick() => Clan.Enter();

    public override void RefreshRedPointUI() { }

    protected override void OnCardsChanged(bool bySpin) { }

    void ChestLevelUp() => Node.SetChest("Image", Clan.GetChestLevel());

    void RefreshMateData()
    {
        // The left rail is told only when joining or leaving flips the visibility; other updates
        // just move the bar and its text.
        if (Node.ActiveSelf != Clan.IsJoined)
        {
            Node.ActiveSelf = Clan.IsJoined;
            Stage.Current.Bus.Send(PendantManager.RefreshMyParentPendantMsg, nameof(EPendantType.MachineLeftButton));
        }
        Node.Get<SmoothBar>("Slider")?.SetValueSmooth(Clan.GetCurrentPointProgress());
        Node.Write("Text", Utilities.GoalPercent(Clan.GetCurrentPointProgress()));
    }
}
