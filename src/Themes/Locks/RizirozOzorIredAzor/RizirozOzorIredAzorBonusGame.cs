/*
 * Opens the choice dialog, hands the pick to the bonus data and, after a gamble that could go
 * either way, shows the wheel dialog before the game ends. Select takes effect once per entry,
 * guarded by _open, whether a dialog button or OnChosen calls it. _chance keeps the meter as it
 * stood on entry, because the gamble itself changes NowLightningCount.
 */
using Engine.Animation;

namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>The choice, and after a gamble whose end is open the wheel that shows it.</summary>
public sealed class RizirozOzorIredAzorBonusGame : SelectBonusGame
{
    RizirozOzorIredAzorSelectBonusAnimation? _dial;
    int _chance;
    bool _open, _gambled;

    RizirozOzorIredAzorMachineData Rules => (RizirozOzorIredAzorMachineData)Data;

    public override void OnEnterGame()
    {
        (_open, _chance) = (true, Rules.NowLightningCount);
        MachineDialogs.Open(machineController, nameof(SelectBonusDialog), this, opened =>
        {
            if (opened is not SelectBonusDialog dialog) return;
            dialog.selectBonusGame = this;
            animator = dialog.SelectPanel?.Get<Engine.Animation.Animator>();
            _dial = dialog.Node.GetBelow<RizirozOzorIredAzorSelectBonusAnimation>();
            _dial?.OnAddLighting(_chance);
        }, OnChosen);
    }

    public override void Select(int selectIndex)
    {
        if (!_open || !this.Exists()) return;
        (_open, _gambled) = (false, selectIndex == 1);
        // The dial has drained the meter on screen only, so basic free spins just have to show the
        // old value again.
        if (!_gambled) _dial.Living()?.Refund(_chance);
        MonoFun.PlayAnimation(animator, _gambled ? "RespinSel" : "FreespinSel");
        Rules.Choice.OnSelect(Data, selectIndex);
        machineController.machineGameState.ReportChoice(true, false);
    }

    // A dialog that goes without a choice must not take the free spins with it.
    void OnChosen()
    {
        if (!this.Exists()) return;
        (animator, _dial) = (null, null);
        // After a real choice _open is false and this does nothing; otherwise it picks the basic
        // free spins.
        Select(0);
        // With a meter of 0 or 100 the end was certain, so no wheel is shown.
        if (!_gambled || _chance is <= 0 or >= RizirozOzorIredAzorMachineData.LightningMaxCount) OnGameEnd();
        else
            MachineDialogs.Open(machineController, nameof(RizirozOzorIredAzorBonusWheelDialog), this,
                dialog => (dialog as RizirozOzorIredAzorBonusWheelDialog)?.SetData(
                    Rules.bonusWheelStrip!, Rules.Choice.fType, Rules.NowLightningCount), OnGameEnd);
    }

    public override void OnGameEnd()
    {
        // The gamble may have emptied or cut the meter, so it is drawn anew.
        if (!this.Exists()) return;
        ((RizirozOzorIredAzorReelsAnimation)machineController.reelsAnimation).InitLight();
        base.OnGameEnd();
    }
}
