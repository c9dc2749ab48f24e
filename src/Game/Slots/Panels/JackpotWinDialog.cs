using Engine.Graphics;
using Game.Audio;
using Game.Dialogs;

namespace Game.Slots.Panels;

/// <summary>A jackpot is won on the player's own machine.</summary>
public class JackpotWinDialog : UIDialog
{
    /// <summary>Which one it is, and its symbol.</summary>
    public Image? SymbolNumber, JackpotSymbol;

    public IncreaseText? WinCoins;

    /// <inheritdoc cref="IBigWinDialog.Counting"/>
    public Action<long>? Counting { private get; set; }

    /// <summary>What it counts to in the end, where <see cref="Multiply"/> follows the first count.</summary>
    public long Whole { private get; set; }

    /// <summary>Pictures of the names, the grand one first.</summary>
    static readonly string[] Names = ["jackpots/grand", "jackpots/major", "jackpots/minor", "jackpots/mini"];

    /// <summary>Seconds until it closes by itself, where it does.</summary>
    const float Stay = 8;

    bool _counting;
    long _noted;

    public static string Name(int level) => level >= 0 && level < Names.Length ? Names[level] : "";

    public override void InitUI()
    {
        base.InitUI();
        SymbolNumber ??= Node.Get<Image>("SettlementPanel/SymbolNumber/");
        JackpotSymbol ??= Node.Get<Image>("SettlementPanel/JackpotSymbol/");
        WinCoins ??= Node.Get<IncreaseText>("SettlementPanel/WinCoins/");
        var accept = MonoFun.FindButtonAndSetOnClick(Node, "BtnAccept/", () => Close());
        FeatureDialogs.CloseAfter(this, accept, Stay);
    }

    /// <summary>Counts the win up.</summary>
    /// <param name="name">The picture of the jackpot's name; empty for one that has none.</param>
    public void Show(long coins, float seconds, string name = "", string symbol = "")
    {
        if (name != "") MonoFun.SetImage_Texture(SymbolNumber, name);
        else SymbolNumber?.Node.ActiveSelf = false;
        if (symbol != "") MonoFun.SetImage_Texture(JackpotSymbol, symbol);
        Count(coins, seconds);
    }

    /// <summary>It is won several times: counts on to all of them.</summary>
    public void Multiply()
    {
        if (WinCoins == null || WinCoins.target == Whole) return;
        WinCoins.SetCompletedBool(false);
        Count(Whole, 2);
    }

    void Count(long coins, float seconds)
    {
        AudioEntity.Instance.PlayEffect("Settlement");
        if (WinCoins == null) return;
        Whole = Math.Max(Whole, coins);
        FeatureDialogs.AddSum(coins - _noted);
        _noted = coins;
        WinCoins.slowsDown = FeatureDialogs.SlowEnd;
        WinCoins.onBegun = static () => AudioEntity.Instance.PlayRollUp2Effect();
        _counting = true;
        Counting?.Invoke(Whole - WinCoins.display);
        WinCoins.onUpdated = shown => Counting?.Invoke(Whole - shown);
        WinCoins.onCompleted = EndCounting;
        WinCoins.SetTo(coins, coins > 0 ? seconds : 0);
    }

    public override void Close()
    {
        // Who doesn't wait for the multiple sees it all the same.
        if (MUIDisplayState == UIDisplayState.Normal) Multiply();
        if (!StaysForSum(WinCoins)) base.Close();
    }

    protected override void Gone()
    {
        EndCounting();
        if (WinCoins?.display < Whole) Counting?.Invoke(0);
        // Where it counted the balance up, the rest of the spin's win is counted later.
        if (Counting == null) UserProfile.Instance.JustSendMessage();
        base.Gone();
    }

    void EndCounting()
    {
        if (!_counting) return;
        _counting = false;
        Counting?.Invoke(Whole - WinCoins!.display);
        FeatureDialogs.EndCounting(tier: 4);
    }
}
