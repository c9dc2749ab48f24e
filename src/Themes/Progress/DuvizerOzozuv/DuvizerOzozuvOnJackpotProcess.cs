namespace Themes.Progress.DuvizerOzozuv;

/// <summary>A jackpot may be won several times at once: its dialog counts to one of it, then to all.</summary>
public sealed class DuvizerOzozuvOnJackpotProcess : OnNewJackpotProcess
{
    /// <summary>By jackpot: says beside its plate how often it is won.</summary>
    public List<Label> Mutiplier = [];

    (long Coins, int Count) _won;

    public void OpenJackpotDialog(int jackpotIndex, int count, long coins, Action callback)
    {
        (_won, dilogShowTime) = ((coins, count), count > 1 ? 5 : 4);
        var times = Mutiplier.ElementAtOrDefault(jackpotIndex);
        MonoFun.SetText_text(times, $"{count}x");
        times?.Node.ActiveSelf = count > 1;
        ShowJackpot(jackpotIndex, coins, () =>
        {
            times?.Node.ActiveSelf = false;
            callback();
        });
    }

    protected override int Times => _won.Count;

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        var (coins, count) = _won;
        MonoFun.FindTextAndSetText(dialog.Node, "SettlementPanel/Count/Text", $"{count}x");
        dialog.WinCoins?.SetTo(coins, 2);
        if (count < 2) return;
        dialog.After(1.5, () => dialog.Node.Find("SettlementPanel/Count").Replay());
        dialog.After(3, dialog.Multiply);
    }
}
