/*
 * Ends as soon as the queue starts it, so the next child action plays at once.
 */
namespace Game.Slots.Runtime;

public class ResultInState(MachineGameState state) : ResultState(state)
{
    public override void Run() => End();
}
