using Engine.Animation;

namespace Events.Album.Spin;

/// <summary>What lucky spins have won: the coins fly to the balance, then the packs open.</summary>
public sealed class BrixaCardLuckySpinCreatJobDialog : UIDialog
{
    const int FlyingCoins = 15;

    public static void Fill(Node panel, LuckyPrize prize, bool showsEmpty = false)
    {
        Show("GoldPackage", prize.Gold, $"x{prize.Gold}");
        Show("NormalPackage", prize.Normal, $"x{prize.Normal}");
        Show("CoinsPackage", prize.Coins, Utilities.AbbreviateNumberWithOneF(prize.Coins));

        void Show(string path, long amount, string text)
        {
            panel.Show(path, showsEmpty || amount > 0);
            panel.Put(path + "/Text", text);
        }
    }

    /// <param name="again">Offers a further batch of spins.</param>
    /// <param name="canWait">The machine is still open, and keeps what isn't collected.</param>
    public void BrixaCardLuckySpinCreatJobInit(LuckyPrize prize, Action? collected = null, Action? again = null, bool canWait = false)
    {
        AlbumViews.Sound("award");
        Fill(Node.Find("ContentPanel/AwardPanel")!, prize);
        Node.Put("ContentPanel/Text", AlbumViews.Spins(BrixaCardGameManager.Instance.Season.LuckySpinNum) + " LEFT");
        Node.Show("ContentPanel/BtnLater", canWait);
        Node.Show("ContentPanel/BtnAgain", again != null);
        Node.Tap("ContentPanel/BtnLater", Close);
        Node.Tap("ContentPanel/BtnAgain", () => this.CloseThen(again!));
        Node.Tap("ContentPanel/BtnAccept", () =>
        {
            foreach (var button in Node.GetAllBelow<Button>()) button.Interactable = false;
            collected?.Invoke();
            if (canWait) AddCloseOnClick(ShowPacks);
            if (prize.Coins > 0) Stage.Bus.Send(AddAmount.CollectBonus, Node.Find("ContentPanel/BtnAccept")!, PathType.Position, FlyingCoins);
            this.After(prize.Coins > 0 ? 1 : 0, ForceClose);
        });
        if (!canWait) AddCloseOnClick(ShowPacks);
    }

    static void ShowPacks()
    {
        UserProfile.Instance.JustSendMessage();
        Later.After(Clock.Step, BrixaCardGameManager.ShowWaiting);
    }
}
