namespace Game.Slots.Runtime;

/// <summary>Presents the win; the presentation's last step ends it.</summary>
public class NormalAnimationState(MachineGameState state) : ResultState(state)
{
    public override void Run() => Machine.slotAnimationProcess.PlayAnimation();
}
