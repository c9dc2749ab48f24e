/*
 * Shows the coins won in the finished game and books them to the balance when the button is
 * clicked. The server's answer goes to LevelClashManager, which takes the next game from it, and
 * then the dialog closes.
 */
namespace Events.LevelClash;

/// <summary>Pays a game's total. The reply names the game that comes next.</summary>
public sealed class LevelClashGameEndDialog : UIDialog
{
    [Child("ContentPanel/BtnAccept")] Button collect = null!;

    public override void InitUI()
    {
        base.InitUI();
        var coins = LevelClashManager.Instance.levelClashGameData?.WinCoin ?? 0;
        AudioEntity.Instance.PlayEffect("Settlement");
        Node.Get<IncreaseText>("ContentPanel/CoinsText")!.SetTo(coins, 1);
        collect.Clicked.Add(() =>
        {
            collect.Interactable = false;
            UserProfile.Instance.IncreaseBalance(coins, AddCoinType.levelClash, null, true,
                new WebRequestQMEvent().SetRequestCallBackWithOnEnd(OnAnswered));
        });
    }

    void OnAnswered(Dict? reply, bool success)
    {
        // Comes before the Destroyed check, because the next game must be stored even if the
        // dialog has gone.
        if (success) LevelClashManager.Instance.RefreshData(reply);
        if (Destroyed) return;
        if (success) Payout.Fly(collect.Node);
        this.After(success ? 1 : 0, Close);
    }
}
