using Game.Slots.Bonus;

namespace Game.Slots.Runtime;

public class BonusGameResult(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        if (Machine.bonusGame is not { } game) return;
        game.OnGameOver = OnEndBonusGame;
        game.PlayWinBonusGameAnimation(() =>
        {
            machineGameState.IsInBonusGame = true;
            (Machine.onJackpotProcess as OnJackpotProcess)?.ShowBonusJackpots();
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
