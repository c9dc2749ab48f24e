using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>For jackpots that all players share: the server decides them, here they are only shown.</summary>
public class OnNormalJackpotProcess : OnJackpotProcess
{
    const float CountTime = 2.9f;

    public override void OnGameAwake() { }
    public override void OnSpinStart() { }
    public override void OnBetChanged() { }

    public override void PlayAnimation()
    {
        machineController.reelsAnimation.PlayAtmosphereLampAnimation("normal");
        var jackpots = JackpotData.Instance;
        var level = jackpots.backEndJackpotWin.Count > 0 ? jackpots.backEndJackpotWin[0].index : 0;
        var jackpotWin = jackpots.GetFirstBackEndWin();
        jackpots.ClearBackEndWinInfo();
        Stage.Bus.Send(SlotControllerConstants.AddWinText, 1f, jackpotWin, true);
        // The lines of the same spin are counted on top of it.
        machineController.machineGameState.displayWinCoins += jackpotWin;
        MachineDialogs.Open(machineController, nameof(JackpotWinDialog), this,
            dialog => (dialog as JackpotWinDialog)?.Show(jackpotWin, CountTime, JackpotWinDialog.Name(level)),
                OnGameEnd, IsInTopAndBottom: false);
    }

    public override void OnGameEnd()
    {
        // A small win of the lines has waited for the jackpot; a big one is counted after its own dialog.
        if (!machineController.ShowWin()) machineController.reelsAnimation.PlayChangeWinTextAnimation();
        OnGameOver?.Invoke();
    }
}
