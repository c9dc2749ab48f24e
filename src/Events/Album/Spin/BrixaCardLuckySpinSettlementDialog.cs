/*
 * Shows a LuckyPrize and sees to what follows once it is settled. Accepting locks the buttons,
 * tells the caller through collected, sends the coins flying and closes the dialog. The steps
 * after closing run only if the prize was settled, so a caller that keeps it can show it again
 * later.
 */
using Engine.Animation;

namespace Events.Album.Spin;

/// <summary>What lucky spins have won: the coins fly to the balance, then the packs open.</summary>
public class BrixaCardLuckySpinSettlementDialog : UIDialog
{
    const string Accept = "ContentPanel/BtnAccept";
    const int FlyingCoins = 15;

    public static void Fill(Node panel, LuckyPrize prize, bool showsEmpty = false)
    {
        Show("GoldPackage", prize.Gold, $"x{prize.Gold}");
        Show("NormalPackage", prize.Normal, $"x{prize.Normal}");
        Show("CoinsPackage", prize.Coins, Utilities.AbbreviateNumberWithOneF(prize.Coins));

        void Show(string path, long amount, string text)
        {
            panel.Switch(path, showsEmpty || amount > 0);
            panel.Write(path + "/Text", text);
        }
    }

    /// <param name="collected">Given by one who keeps the prize if it isn't collected now.</param>
    public void BrixaCardLuckySpinSettlementInit(LuckyPrize prize, Action? collected = null)
    {
        AlbumViews.Sound("award");
        Fill(Node.Find("ContentPanel/AwardPanel")!, prize);
        // With no one to keep the prize, closing in any way settles it; otherwise only the accept
        // button does.
        var settled = collected == null;
        Node.OnTap(Accept, () =>
        {
            // The dialog stays up for a second while coins fly, and a second tap would collect
            // again.
            foreach (var button in Node.GetAllBelow<Button>()) button.Interactable = false;
            settled = true;
            collected?.Invoke();
            if (prize.Coins > 0)
                Stage.Bus.Send(AddAmount.CollectBonus, Node.Find(Accept)!, PathType.Position, FlyingCoins);
            this.After(prize.Coins > 0 ? 1 : 0, ForceClose);
        });
        AfterClose(() =>
        {
            if (!settled) return;
            UserProfile.Instance.JustSendMessage();
            BrixaCardGameManager.ShowWaiting();
        });
    }
}
