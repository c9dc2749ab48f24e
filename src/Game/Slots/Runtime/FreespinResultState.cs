/*
 * Presents won free spins, then lets the results go on through End. A first win also enters the
 * free spin game; a win during free spins only shows its own presentation.
 */
namespace Game.Slots.Runtime;

public class FreespinResultState(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        if (Machine.freespinGame is not { } game) return;
        game.PlayWinFreespinAnimation(machineGameState.currentIsFreespin ? showNextWinFreespin : showFirstWinFreespin);
    }

    void showFirstWinFreespin() => Machine.freespinGame!.showFirstWinFreespin(() =>
    {
        // Set first, so OnEnterGame and the message's receivers find it true.
        machineGameState.IsInFreeSpin = true;
        Machine.freespinGame.OnEnterGame();
        Stage.Current.Bus.Send(SlotControllerConstants.OnEnterFreespin);
        End();
    });

    void showNextWinFreespin() => Machine.freespinGame!.showNextWinFreespin(End);
}
