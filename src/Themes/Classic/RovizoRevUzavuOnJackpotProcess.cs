namespace Themes.Classic;

/// <summary>Its dialog shows the three chillies that have won the jackpot.</summary>
public class RovizoRevUzavuOnJackpotProcess : OnJackpotProcess
{
    public string j1 = "", j2 = "", j3 = "";

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        string[] pictures = [j1, j2, j3];
        foreach (var (i, symbol) in Winners.Index())
            MonoFun.FindImageAndSetTexture(dialog.Node,
                $"SettlementPanel/Winners/SymbolNumber{i + 1}", pictures[symbol]);
    }
}
