using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>A run of respins that a spin can start, on a data set and layout of its own.</summary>
public class FeatureGame : BaseExtraAward
{
    /// <summary>Lets the win presentation go on.</summary>
    [KeepOut] public GameCallback? animationEnd;

    /// <param name="onGameOver">Lets the queue after the spin go on.</param>
    public virtual void Init(MachineController machineController, GameCallback? onGameOver, GameCallback? animationEnd)
    {
        Init(machineController, onGameOver);
        this.animationEnd = animationEnd;
    }
}
