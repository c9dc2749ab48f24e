namespace Game.Slots.Runtime;

/// <summary>One step of what follows a spin. It holds the queue until <see cref="End"/>.</summary>
public abstract class ResultState
{
    protected ResultState(MachineGameState machineGameState)
    {
        this.machineGameState = machineGameState;
        action.PlayCallBack.AddStartMethod(() =>
        {
            machineGameState.Step = this;
            Run();
        });
    }

    public BaseActionNormal action { get; } = new() { AutoPlayNextAction = false };
    public MachineGameState machineGameState { get; }
    protected MachineController Machine => machineGameState.machineController;

    public virtual void Run() { }
    public virtual void End() => machineGameState.resultStateAction.PlayNextChildAction();
}
