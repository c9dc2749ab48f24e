namespace Themes.Locks;

/// <summary>The jackpot's dialog shows its symbol three times.</summary>
public class RivaVurevaDudediOnJackpotProcess : OnJackpotProcess
{
    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        foreach (var symbol in dialog.Node.Find("SettlementPanel/Winners")?.GetAllBelow<Image>() ?? [])
            symbol.Picture = JackpotSymbol.ElementAtOrDefault(index) ?? "";
    }
}
