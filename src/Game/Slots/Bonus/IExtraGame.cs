using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>
/// A piece of a machine that runs beside the ordinary spin: free spins, bonus games, respins, jackpots, steps before
/// and after the reels. The machine finds these components on its own node and calls their hooks at fixed points of a
/// spin.
/// </summary>
public interface IExtraGame
{
    /// <summary>Plays what it has to show and then calls <see cref="OnGameOver"/>, once.</summary>
    void PlayAnimation();

    void Init(MachineController machineController, GameCallback? onGameOver);
    void OnEnterGame();
    void OnQuitGame();
    void OnGameEnd();
    void OnBetChanged();
    void OnSpinEnd();
    void OnSpinStart();

    /// <summary>Tells the machine that it may go on.</summary>
    GameCallback? OnGameOver { get; set; }

    bool HasAnimation { get; }
    MachineController machineController { get; set; }

    /// <summary>What the game has won so far, in coins.</summary>
    GameAward awardInfo { get; set; }

    /// <summary>The next automatic spin starts without the pause after a win, once.</summary>
    bool dontDelayStartRunOnFeature { get; set; }
}
