namespace Game.Slots.Runtime;

/// <summary>Whether another spin follows by itself.</summary>
public class CheckNextSpinState(MachineGameState state) : ResultState(state)
{
    public override void Run() => Machine.OnSpinEnd();
}
