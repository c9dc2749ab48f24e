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

    /// <summary>Pictures of the names, the grand one first.</summary>
    static readonly string[] Names = ["jackpots/grand", "jackpots/major", "jackpots/minor", "jackpots/mini"];

    /// <summary>Seconds until it closes by itself, where it does.</summary>
    const float Stay = 8;

    bool _counting;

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
        AudioEntity.Instance.PlayEffect("Settlement");
        if (WinCoins == null) return;
        FeatureDialogs.NoteSum(coins);
        WinCoins.slowsDown = FeatureDialogs.SlowEnd;
        WinCoins.onBegun = static () => AudioEntity.Instance.PlayRollUp2Effect();
        _counting = true;
        Counting?.Invoke(coins);
        WinCoins.onUpdated = shown => Counting?.Invoke(coins - shown);
        WinCoins.onCompleted = EndCounting;
        WinCoins.SetTo(coins, coins > 0 ? seconds : 0);
    }

    public override void Close()
    {
        if (!FeatureDialogs.StaysForSum(this, WinCoins)) base.Close();
    }

    protected override void Gone()
    {
        EndCounting();
        // Where it counted the balance up, the rest of the spin's win is counted later.
        if (Counting == null) UserProfile.Instance.JustSendMessage();
        base.Gone();
    }

    void EndCounting()
    {
        if (!_counting) return;
        _counting = false;
        Counting?.Invoke(0);
        FeatureDialogs.EndCounting(tier: 4);
    }
}
