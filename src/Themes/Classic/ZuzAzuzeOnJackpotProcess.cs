namespace Themes.Classic;

/// <summary>A tap on a locked jackpot raises the bet to it. The dialog counts the pots of honey.</summary>
public class ZuzAzuzeOnJackpotProcess : OnJackpotProcess
{
    const int Cells = 9;

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index) =>
        MonoFun.FindTextAndSetText(dialog.Node, "SettlementPanel/YouWon/Text", $"{Cells - index}");
}
