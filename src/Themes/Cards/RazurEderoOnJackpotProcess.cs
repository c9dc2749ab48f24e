using Engine.Animation;

namespace Themes.Cards;

/// <summary>Shows the jackpot of a cell; a multiplied one is counted up twice. The bingo credits it.</summary>
public sealed class RazurEderoOnJackpotProcess : OnNewJackpotProcess
{
    const float FirstRoll = 3, SecondRoll = 3;

    (long Coins, int Times) _won;

    public void PlayAnimation(int jackpotIndex, int multiplier, Action closed)
    {
        var data = machineController.machineData;
        _won = (data.BonusCoins(((RazurEderoBonusData)data.bonusGameData!).Jackpots[jackpotIndex]), multiplier);
        ShowJackpot(jackpotIndex, _won.Coins, () => closed());
    }

    protected override void OnJackpotDialog(JackpotWinDialog dialog, int index)
    {
        var (coins, times) = _won;
        // As long as the dialog counts.
        var seconds = times < 2 ? FirstRoll : FirstRoll + SecondRoll;
        Stage.Bus.Send(SlotControllerConstants.AddWinText, seconds, coins * times, false);
        if (times < 2) return;
        var ball = dialog.Node.Find("SettlementPanel/Multiplier")!;
        ball.Get<Label>("Text")!.Text = $"{times}x";
        ball.ActiveSelf = true;
        MachineDialogs.CloseAfter(dialog, dilogShowTime + SecondRoll);
        dialog.After(3, () => ball.Get<Animator>()!.Trigger("play"));
        dialog.After(4, () =>
        {
            dialog.WinCoins?.SetCompletedBool(false);
            dialog.Show(coins * times, 2);
        });
    }
}
