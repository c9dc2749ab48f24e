namespace Themes.Classic;

/// <summary>Its dialog shows the three chillies that stand for the jackpot.</summary>
public class RovizoRevUzavuOnJackpotProcess : OnJackpotProcess
{
    public string j1 = "", j2 = "", j3 = "";

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        string[] pictures = index switch
        {
            0 => [j1, j1, j1], 1 => [j2, j2, j2], 2 => [j3, j3, j3], 3 => [j2, j1, j3], _ => [],
        };
        for (var i = 0; i < pictures.Length; i++)
            MonoFun.FindImageAndSetTexture(dialog.Node, $"SettlementPanel/Winners/SymbolNumber{i + 1}", pictures[i]);
    }
}
