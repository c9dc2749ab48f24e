namespace Themes.Progress.ZazevovEredir;

public sealed class ZazevovEredirOnJackpotProcess : OnNewJackpotProcess
{
    /// <summary>For the step of the group that has won it.</summary>
    public void PlayAnimation(int jackpotIndex, Action callBack) =>
        ShowJackpot(jackpotIndex, WinOf(jackpotIndex), () => callBack());

    /// <summary>In coins.</summary>
    public long WinOf(int jackpotIndex)
    {
        var data = machineController.machineData;
        var credits = data.awardResult.GetJackpotWinAwardPayLine(jackpotIndex)?.v ?? 0;
        return (long)Math.Round(credits * data.GetBetWeight());
    }
}
