using System.Collections;

namespace Game.Slots.Runtime;

/// <summary>For news that nobody has asked for: it must not break into a spin, free spins or a bonus.</summary>
public static class BetweenSpins
{
    /// <summary>No machine is open, or it waits for the next bet.</summary>
    public static bool Now => SlotController.Current?.machineGameState is not { } state
        || state is { spinning: false, leftFreespinTime: <= 0, IsInFreeSpin: false, IsInBonusGame: false,
            IsInFeatureGame: false }
        && !state.machineController.isSpining();

    /// <summary>Runs it now, or as soon as it may. Nothing of the spin itself may wait for it.</summary>
    public static void Run(Action news)
    {
        if (Now) news();
        else Stage.Current.Routines.Start(Later(news));
    }

    static IEnumerator Later(Action news)
    {
        yield return Wait.Until(() => Now);
        news();
    }
}
