/*
 * Plays a won bonus game as one result step. The win animation leads into the game, and the game's
 * own OnGameOver call ends the step. IsInBonusGame is set when play begins and cleared through
 * Machine.After, later than End.
 */
using Game.Slots.Bonus;

namespace Game.Slots.Runtime;

public class BonusGameResult(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        if (Machine.bonusGame is not { } game) return;
        // Set before the animation starts, so it is in place however soon the game ends.
        game.OnGameOver = OnEndBonusGame;
        game.PlayWinBonusGameAnimation(() =>
        {
            machineGameState.IsInBonusGame = true;
            // During automatic spins it is what ends them.
            if (game.HidesSpinButton && !machineGameState.autoRun) ShowSpinButton(false);
            (Machine.onJackpotProcess as OnJackpotProcess)?.ShowBonusJackpots();
            game.OnEnterGame();
        });
    }

    void OnEndBonusGame()
    {
        ShowSpinButton(true);
        End();
        // By then the view is back at the reels.
        Machine.After(1, () =>
        {
            machineGameState.IsInBonusGame = false;
            Machine.CheckTriggerMachineStatusSettlement();
        });
    }

    static void ShowSpinButton(bool shown) =>
        Stage.Current.Bus.Send(SlotControllerConstants.ShowOrHideNormalSpinButton, shown);
}
