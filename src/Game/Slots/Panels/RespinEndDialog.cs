/*
 * Shows the coins that respins won, counts them up and reports through Counting what is still to
 * be counted. Set Counting before SetWinCoin, or its first report, the full sum, is missed. Gone
 * settles a count that was cut short.
 */
using Engine.Controls;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>What the respins have brought.</summary>
public class RespinEndDialog : RespinEndDialogBase, IWinCoinDialog
{
    /// <summary>Seconds that counting takes.</summary>
    public float winTime = 2;

    /// <summary>Seconds until it closes by itself, where it does.</summary>
    const float Stay = 4;

    /// <summary>
    /// Starts true, so a dialog that never counted doesn't end a counting in Gone.
    /// </summary>
    bool isCompleteEffect = true;

    /// <inheritdoc cref="IBigWinDialog.Counting"/>
    public Action<long>? Counting { private get; set; }

    public override void InitUI()
    {
        base.InitUI();
        if (BtnClose == null) BtnClose = MonoFun.SetButtonOnClick1(Node.Get<Button>("Animation/BtnClose"), Close);
        FeatureDialogs.CloseAfter(this, BtnClose, Stay);
    }

    /// <param name="flag">With the sound of counting.</param>
    public void SetWinCoin(long tgtCoins, bool flag)
    {
        CoinsText = FeatureDialogs.Number(this, "Animation/CoinFrame/WinCoin/", "CoinsText/", "CoinFrame/WinCoin",
            "ContentPanel/CoinsBg/Text");
        if (CoinsText == null) return;
        Counting?.Invoke(tgtCoins);
        // Reports the remainder: with a target of 1000 and 400 shown, the listener gets 600.
        CoinsText.onUpdated = shown => Counting?.Invoke(tgtCoins - shown);
        FeatureDialogs.Count(CoinsText, tgtCoins, winTime, flag, done => isCompleteEffect = done);
        CoinsText.onCompleted += () => Counting?.Invoke(0);
    }

    /// <summary>The free spins that the respins have won besides, if any.</summary>
    public void SetFreespins(int count)
    {
        // The line and the free spins exclude each other: 0 shows the line, 3 shows "AND 3 FREE
        // SPINS".
        MonoFun.FindSceneObjectAndSetActive(Node, "Animation/ContentPanel/Line", count < 1);
        MonoFun.FindSceneObjectAndSetActive(Node, "Animation/ContentPanel/Freespin", count > 0);
        MonoFun.FindTextAndSetText(Node, "Animation/ContentPanel/Freespin/Text", $"AND {count} FREE SPINS");
    }

    protected override void Gone()
    {
        // When the dialog goes in the middle of a count, the listener still gets its final 0.
        if (CoinsText is { } number && number.display != number.target) Counting?.Invoke(0);
        if (!isCompleteEffect) FeatureDialogs.EndCounting();
        base.Gone();
    }

    public void PlayInAnimation(Action callback) => Get<RespinEndAnimation>()?.InCallBack = callback;
    public void PlayOutAnimation(Action callback) => Get<RespinEndAnimation>()?.OutCallBack = callback;
}
