namespace Themes.Classic;

/// <summary>A tap on a locked jackpot raises the bet to it. The dialog counts the pots of honey.</summary>
public class ZuzAzuzeOnJackpotProcess : OnJackpotProcess
{
    const int Cells = 9;

    protected override void Created()
    {
        base.Created();
        Listen<int>(OnNewJackpotProcess.OnSetJackpotIndexMsg,
            index => SlotController.Current?.RaiseBet(jackpotRoom?.GetMiniBetByIndex(index) ?? 0));
    }

    public override void OnInit()
    {
        for (var i = 0; i < jackpotObj.Count; i++) GetProcessItem(i)?.mJackpotIndex = i;
        base.OnInit();
    }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index) =>
        MonoFun.FindTextAndSetText(dialog.Node, "SettlementPanel/YouWon/Text", $"{Cells - index}");
}
