/*
 * Keeps one club reward from the moment the tip is shown until two seconds after it opens, then
 * pays it from the "Coins" node.
 */
namespace Events.WinnerClub;

/// <summary>Pays club coins beside the reels, without stopping the game.</summary>
public sealed class WinnerClubSlotTipPanel : AniTipPanel
{
    ClubCoins? addCoin;

    public void OnShowWinnerClubSlotTip(QMEvent due)
    {
        // Until the reward on show is paid, a further event leaves without effect.
        if (addCoin != null) return;
        addCoin = ClubCoins.Of(due.GetObjectByKeyFromPara("ButtonAction"), due.eventID);
        if (addCoin == null) return;
        addCoin.Show(Node);
        ShowAniTipsPane(ETipPanelType.WinnerClubSlotTip);
    }

    public override void OpenTipPanel()
    {
        base.OpenTipPanel();
        this.After(2, () =>
        {
            addCoin?.Pay(Node.Find("Coins")!);
            addCoin = null;
        });
    }
}
