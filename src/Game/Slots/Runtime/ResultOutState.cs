namespace Game.Slots.Runtime;

/// <summary>The ends of free spins and respins.</summary>
public class ResultOutState(MachineGameState state) : ResultState(state)
{
    public override void Run() => Machine.DealSpinEnd();
}
