/*
 * Starts the count and its sound in OnInit, and credits the coins when the button is tapped. The
 * sound is ended by EndCounting, whether the count completes or the dialog goes first.
 */
namespace Events.PickBonus;

/// <summary>Counts a pick's jackpot up and collects it.</summary>
public sealed class PickBonusGameWinDialog : UIDialog
{
    [Child("ContentPanel/CoinsBG/CoinsText")] IncreaseText coinsText = null!;
    [Child("ContentPanel/BtnAccept")] Button btnAccept = null!;

    /// <summary>
    /// Set by the first call of EndCounting, so that the closing sound isn't played twice.
    /// </summary>
    bool isComplete;

    public void OnInit(long coins, Dict? para)
    {
        bResponseBackButton = false;
        SetMyBackGroundEffect("PickBonusWin", "pickbonus_2");
        AudioEntity.Instance.PlayRollUp1Effect(0.5f);
        // Set before the count starts, so that its end can't be missed.
        coinsText.onCompleted = EndCounting;
        coinsText.SetTo(coins);
        btnAccept.Clicked.Add(() =>
        {
            // Disabled first, so that a second tap can't credit the coins again.
            btnAccept.Interactable = false;
            Close();
            UserProfile.Instance.IncreaseBalance(coins, AddCoinType.PickBonusGame, para, true);
            Payout.Fly(btnAccept.Node);
        });
    }

    public override void Close()
    {
        if (!StaysForSum(coinsText)) base.Close();
    }

    protected override void Gone()
    {
        EndCounting();
        base.Gone();
    }

    void EndCounting()
    {
        if (isComplete) return;
        isComplete = true;
        AudioEntity.Instance.StopRollUp1Effect();
        AudioEntity.Instance.PlayRollEnd1Effect();
    }
}
