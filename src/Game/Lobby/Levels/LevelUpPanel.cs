/*
 * Shows a level-up note and holds its coin bonus until the note goes. The message handler fills
 * the labels and adds the bonus to the held coins; closing pays them with a flight, and Gone pays
 * without asking for one.
 */
using Engine.Graphics;
using Game.Actions;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>
/// The small note about a new level, below the level bar. Its coins fly to the balance when it closes.
/// </summary>
public sealed class LevelUpPanel : AniTipPanel
{
    [Child("Level/Text")] Label level = null!;
    [Child("Coins/Text")] Label coins = null!;

    protected override void Created()
    {
        base.Created();
        Listen<long, int, int>(SlotControllerConstants.ShowLevelUpSmallMsg, OnShowLevelUpSmallMsg);
    }

    void OnShowLevelUpSmallMsg(long levelUpBonus, int lv, int vipLevel)
    {
        level.Text = FormattableString.Invariant($"LEVEL {lv}");
        coins.Text = "+" + Utilities.AbbreviateNumber(levelUpBonus);
        MonoFun.FindTextAndSetText(Node, "Vip/Text", "+" + LevelGifts.VipPoints);
        MonoFun.FindSceneObjectAndSetActive(Node, "LevelBlast", LevelGifts.Blast != "");
        MonoFun.FindTextAndSetText(Node, "LevelBlast/Text", LevelGifts.Blast);
        // Adds rather than sets: 500 still held plus a new 700 makes 1200, though the label shows
        // just +700.
        ComingCoins.Current.HeldCoins += levelUpBonus;
        ShowAniTipsPane(ETipPanelType.SmallLevelUp);
    }

    public override void OnTipPanelClose()
    {
        // Must be asked before PayHeld, while the held amount can still tell whether there are
        // coins to fly.
        if (ComingCoins.Current.HeldCoins > 0)
            Stage.Bus.Send(AddAmount.CollectBonus, coins.Node, PathType.Position, 15);
        ComingCoins.Current.PayHeld(fly: true);
        base.OnTipPanelClose();
    }

    protected override void Gone()
    {
        base.Gone();
        ComingCoins.Current.PayHeld();
    }
}
