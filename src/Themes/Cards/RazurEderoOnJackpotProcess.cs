using Engine.Animation;

namespace Themes.Cards;

/// <summary>Shows the jackpot of a cell; a multiplied one is counted up twice. The bingo credits it.</summary>
public sealed class RazurEderoOnJackpotProcess : OnNewJackpotProcess
{
    const float SecondRoll = 3;

    (long Coins, int Times) _won;

    protected override int Times => _won.Times;

    /// <param name="before">What the bingo's other cells have brought.</param>
    /// <param name="closed">Gets the coins.</param>
    public void PlayAnimation(int jackpotIndex, int multiplier, long before, Action<long> closed)
    {
        var data = machineController.machineData;
        _won = (data.BonusCoins(((RazurEderoBonusData)data.bonusGameData!).Jackpots[jackpotIndex]), multiplier);
        var whole = _won.Coins * multiplier;
        ShowJackpot(jackpotIndex, _won.Coins, () => closed(whole),
            left => machineController.machineGameState.CountAlong(left, before + whole));
    }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        var times = _won.Times;
        if (times < 2) return;
        var ball = dialog.Node.Find("SettlementPanel/Multiplier")!;
        ball.Get<Label>("Text")!.Text = $"{times}x";
        ball.ActiveSelf = true;
        MachineDialogs.CloseAfter(dialog, dilogShowTime + SecondRoll);
        dialog.After(3, () => ball.Get<Animator>()!.Trigger("play"));
        dialog.After(4, dialog.Multiply);
    }
}
