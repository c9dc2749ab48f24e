/*
 * Counts up what a run of free spins has won and tells the machine's reels when the player is done
 * with it. InitUI finds the button and the text of the sum, so it has to run before
 * SetFreespinNum, which fills in the numbers and starts the count. While the sum still counts,
 * isCompleteEffect is false; Gone reads it to end a count that the dialog doesn't outlive.
 */
using Engine.Controls;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>What the free spins have brought.</summary>
public class FreespinEndDialog : UIDialog, IFreespinEndDialog
{
    /// <summary>Seconds until it closes by itself, where it does: the sum is read after it has been counted.</summary>
    const float Stay = 5;

    public float rollingUpDuration = 3.5f;

    IncreaseText? winCoinText;
    bool isCompleteEffect = true;

    public override void InitUI()
    {
        // A button that is already assigned stays; otherwise the first of the two layouts' paths
        // that finds one decides.
        BtnClose ??= Node.Get<Button>("Animation/BtnAccept/") ?? Node.Get<Button>("Animation/ContentPanel/BtnAccept");
        base.InitUI();
        FeatureDialogs.CloseAfter(this, BtnClose, Stay);
        winCoinText = FeatureDialogs.Number(this, "Animation/CoinFrame/WinCoin/", "CoinsText/", "Animation/CoinsText/",
            "Animation/ContentPanel/CoinsText/");
        MonoFun.FindTextAndSetText(winCoinText?.Node, "", "0");
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, "idle");
    }

    public void SetFreespinNum(int spinNum, long winCoins, bool flag)
    {
        SetWinCoin(winCoins, flag);
        var number = $"{spinNum}";
        // Layouts keep the number in different places, so each path is tried.
        foreach (var path in (ReadOnlySpan<string>)["Animation/SpinNum/", "Animation/SpinNum/Add", "SpinNum"])
            MonoFun.FindTextAndSetText(Node, path, number);
        ShowTotal(winCoins);
        // With nothing won, the title and the button's text change and the confetti goes;
        // SetWinCoin keeps silent for the same case.
        if (winCoins == 0)
        {
            Node.Write("Animation/ContentPanel/Title", "NOT THIS TIME!");
            Node.Switch("Confetti", false);
            BtnClose?.Node.Write("Text", "OK");
        }
        ThirdPartyTraceManager.Instance.CURRENCY_CHANGE_Trace(Node.Name, winCoins);
    }

    /// <summary>
    /// The bar's WIN also holds what the spin paid that won the run, and what wheels and jackpots paid during it.
    /// </summary>
    void ShowTotal(long run)
    {
        // With 500 from the run and 800 on the bar, the line shows 800. With 500 on both it would
        // only repeat the sum, so it is left alone, as it is without a controller, where the total
        // is 0.
        var total = SlotController.Current?.machineGameState?.displayWinCoins ?? 0;
        if (total <= run || Node.Find("Animation/ContentPanel/Total") is not { } line) return;
        line.ActiveSelf = true;
        MonoFun.FindTextAndSetText(line, "", $"ALL WINS TOGETHER: {Utilities.ThousandSeparatorNumber(total)}");
    }

    /// <param name="flag">With the sound of counting.</param>
    public void SetWinCoin(long tgtCoins, bool flag)
    {
        // Nobody is cheered for nothing.
        if (tgtCoins > 0) AudioEntity.Instance.PlayEffect("Settlement");
        FeatureDialogs.Count(winCoinText, tgtCoins, rollingUpDuration, flag && tgtCoins > 0,
            done => isCompleteEffect = done);
    }

    protected override void Gone()
    {
        if (!isCompleteEffect) FeatureDialogs.EndCounting();
        base.Gone();
    }

    public override void Close()
    {
        if (StaysForSum(winCoinText)) return;
        // Read before base.Close, which may change the state: the reels hear of the closing only
        // if the dialog stood open normally when it was asked to close.
        var closes = MUIDisplayState == UIDisplayState.Normal;
        base.Close();
        if (!closes) return;
        SlotController.Current?.machineGameState?.machineController.Living()?.reelsAnimation.OnFreespinEndDialogClose();
    }

    /// <summary>
    /// The dialog's clip calls the relay component, which holds one callback: a later one replaces
    /// it.
    /// </summary>
    public void FreespinInAnimation(Action callback) =>
        FeatureDialogs.Relay<FreespinEndAnimation>(this)?.FreespinInCallBack = callback;
    public void FreespinOutAnimation(Action callback) =>
        FeatureDialogs.Relay<FreespinEndAnimation>(this)?.FreespinOutCallBack = callback;
}
