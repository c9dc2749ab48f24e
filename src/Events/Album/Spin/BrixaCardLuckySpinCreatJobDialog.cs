namespace Events.Album.Spin;

/// <summary>
/// The lucky spin's own result: while the machine is open, its wins may wait, or more spins may follow.
/// </summary>
public sealed class BrixaCardLuckySpinCreatJobDialog : BrixaCardLuckySpinSettlementDialog
{
    /// <param name="collected">Null after the machine has closed.</param>
    /// <param name="again">Offers a further batch of spins.</param>
    public void BrixaCardLuckySpinCreatJobInit(LuckyPrize prize, Action? collected = null, Action? again = null)
    {
        BrixaCardLuckySpinSettlementInit(prize, collected);
        Node.Write("ContentPanel/Text", AlbumViews.Spins(BrixaCardGameManager.Instance.Season.LuckySpinNum) + " LEFT");
        Node.Switch("ContentPanel/BtnLater", collected != null);
        Node.Switch("ContentPanel/BtnAgain", again != null);
        Node.OnTap("ContentPanel/BtnLater", Close);
        Node.OnTap("ContentPanel/BtnAgain", () => this.CloseThen(again!));
    }
}
