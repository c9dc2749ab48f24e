using Game.Dialogs;

namespace Game.Slots.Runtime;

/// <summary>One step of what follows a spin. It holds the queue until <see cref="End"/>.</summary>
public abstract class ResultState
{
    protected ResultState(MachineGameState machineGameState)
    {
        this.machineGameState = machineGameState;
        action.PlayCallBack.AddStartMethod(Run);
    }

    public BaseActionNormal action { get; } = new() { AutoPlayNextAction = false };
    public MachineGameState machineGameState { get; }
    protected MachineController Machine => machineGameState.machineController;

    public virtual void Run() { }
    public virtual void End() => machineGameState.resultStateAction.PlayNextChildAction();
}

public class ResultInState(MachineGameState state) : ResultState(state)
{
    public override void Run() => End();
}

/// <summary>Presents the win; the presentation's last step ends it.</summary>
public class NormalAnimationState(MachineGameState state) : ResultState(state)
{
    public override void Run() => Machine.slotAnimationProcess.PlayAnimation();
}

public class BonusGameResult(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        if (Machine.bonusGame is not { } game) return;
        game.OnGameOver = OnEndBonusGame;
        game.PlayWinBonusGameAnimation(() =>
        {
            machineGameState.IsInBonusGame = true;
            game.OnEnterGame();
        });
    }

    void OnEndBonusGame()
    {
        End();
        Machine.After(1, () =>
        {
            machineGameState.IsInBonusGame = false;
            Machine.CheckTriggerMachineStatusSettlement();
        });
    }
}

public class LevelUpState(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        Stage.Current.Bus.Send(SlotControllerConstants.LevelUpMag);
        if (GameDialogManager.Instance is { } dialogs) dialogs.OpenLevelUpDialog(OnLevelQuit);
        else OnLevelQuit();
    }

    void OnLevelQuit()
    {
        machineGameState.PayLevelUpBonus();
        var bus = Stage.Current.Bus;
        bus.Send("LevelChangeMsg");
        MonoFun.DelayAction(0.5f, () => bus.Send("RefreshMissionProcessMsg"));
        End();
    }
}

/// <summary>The ends of free spins and respins.</summary>
public class ResultOutState(MachineGameState state) : ResultState(state)
{
    public override void Run() => Machine.DealSpinEnd();
}

public class FreespinResultState(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        if (Machine.freespinGame is not { } game) return;
        game.PlayWinFreespinAnimation(machineGameState.currentIsFreespin ? showNextWinFreespin : showFirstWinFreespin);
    }

    void showFirstWinFreespin() => Machine.freespinGame!.showFirstWinFreespin(() =>
    {
        machineGameState.IsInFreeSpin = true;
        Machine.freespinGame.OnEnterGame();
        Stage.Current.Bus.Send(SlotControllerConstants.OnEnterFreespin);
        End();
    });

    void showNextWinFreespin() => Machine.freespinGame!.showNextWinFreespin(End);
}

/// <summary>Whether another spin follows by itself.</summary>
public class CheckNextSpinState(MachineGameState state) : ResultState(state)
{
    public override void Run() => Machine.OnSpinEnd();
}
