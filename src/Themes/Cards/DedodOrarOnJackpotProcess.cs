namespace Themes.Cards;

/// <summary>Pays the jackpot of a collected cell, apart from any spin.</summary>
public sealed class DedodOrarOnJackpotProcess : OnJackpotProcess
{
    public void PlayAnimation(int jackpotBingoIndex, Action closed)
    {
        var data = (DedodOrarMachineData)machineController.machineData;
        var jackpot = data.GetJackpotIndexByBingoIndex(jackpotBingoIndex);
        if (jackpot < 0)
        {
            closed();
            return;
        }
        // Booked at once, so that leaving loses nothing; shown as the dialog counts it.
        var (prize, state, run) = (data.GetJackpotAwardCoins_test(jackpot), machineController.machineGameState,
            machineController.freespinGame!.awardInfo);
        state.TakeFromRemainder(prize);
        SlotServices.Current.Tournaments?.AddPoint(prize);
        UserProfile.Instance.IncreaseBalance(prize, AddCoinType.JackpotWin, state.ReportCredit(prize, jackpot));
        ComingCoins.Current.ComingWin += prize;
        run.v += prize;
        state.displayWinCoins += prize;
        if (state.exitFreespin) state.CheckBigWin(run.v);
        ShowJackpot(jackpot, prize, () =>
        {
            Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, state.displayWinCoins - prize, prize, false);
            closed();
        }, left => state.CountAlong(left));
    }
}
