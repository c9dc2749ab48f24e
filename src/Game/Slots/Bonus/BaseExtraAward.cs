/*
 * Gives the hooks of an extra game mostly empty defaults, which derived components override.
 * Created calls OnGameAwake, but the machine is only set later, in Init, which also follows
 * changes of the bet until Gone. PlayAnimation ends in OnGameOver, directly or by way of
 * OnGameEnd, and that callback lets the caller go on.
 */
using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Bonus;

/// <summary>The base of all <see cref="IExtraGame"/> components: a pause of fixed length, or nothing.</summary>
public class BaseExtraAward : Component, IExtraGame
{
    /// <summary>Seconds that the plain presentation takes.</summary>
    public float Duration;

    /// <summary>By jackpot, the grand one first: where its view shows what the jackpot is worth.</summary>
    public List<IncreaseText> jackpotText = [];

    protected static AudioEntity Sounds => AudioEntity.Instance;

    public float AnimationDuration => Duration;
    public virtual GameCallback? OnGameOver { get; set; }
    /// <summary>
    /// With a Duration of 2 and a win of 0 this is false, so PlayAnimation calls OnGameOver without
    /// a pause.
    /// </summary>
    public virtual bool HasAnimation => Duration != 0 && awardInfo.v > 0;
    public virtual MachineController machineController { get; set; } = null!;
    public virtual GameAward awardInfo { get; set; } = new();
    public virtual bool dontDelayStartRunOnFeature { get; set; }

    protected override void Created() => OnGameAwake();

    protected override void Gone()
    {
        Stage.Bus.Forget(SlotControllerConstants.OnBetChange, OnBetChanged);
        OnGameDestroy();
    }

    public virtual void OnGameAwake() { }
    public virtual void OnGameDestroy() { }

    public virtual void Init(MachineController machineController, GameCallback? onGameOver)
    {
        // Set before OnBetChanged runs below, since overrides read the machine's bet there.
        this.machineController = machineController;
        OnGameOver = onGameOver;
        OnBetChanged();
        // Forgetting first keeps a repeated Init from registering the handler twice.
        Stage.Bus.Forget(SlotControllerConstants.OnBetChange, OnBetChanged);
        Stage.Bus.Listen(SlotControllerConstants.OnBetChange, OnBetChanged);
    }

    public virtual void OnEnterGame() { }
    public virtual void OnQuitGame() { }

    public virtual void PlayAnimation()
    {
        if (HasAnimation) this.After(Duration, OnGameEnd);
        else OnGameOver?.Invoke();
    }

    public virtual void OnGameEnd() => OnGameOver?.Invoke();
    public virtual void OnBetChanged() { }
    public virtual void OnSpinEnd() { }
    public virtual void OnSpinStart() { }

    /// <summary>
    /// An index outside the list, such as 3 with three texts, yields null and changes nothing.
    /// </summary>
    public virtual void SetJackpotText(int jackpotIndex, long target, float rollingupDuration) =>
        jackpotText.ElementAtOrDefault(jackpotIndex).Living()?.SetTo(target, rollingupDuration);
}
