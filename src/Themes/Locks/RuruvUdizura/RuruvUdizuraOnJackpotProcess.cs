namespace Themes.Locks.RuruvUdizura;

/// <summary>The dialog counts the jackpot's pandas, one after another.</summary>
public sealed class RuruvUdizuraOnJackpotProcess : OnJackpotProcess
{
    /// <summary>The reels' presentation lights the ladder.</summary>
    public override void SetJackpotObj(int index, bool flag) { }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        Sounds.PlayEffect("jackpot");
        foreach (var (k, mascot) in dialog.Node.Find("SettlementPanel/YouWon")!.Children.Index())
            if (k < RuruvUdizuraMachineData.Cells - index)
                dialog.After(0.5 + 0.4 * (k + 1), () => mascot.ActiveSelf = true);
    }
}
