namespace Game.Slots.Runtime;

/// <summary>Holds what a reel is doing.</summary>
public sealed class ReelStateManager
{
    public ReelStateManager(RollReelPanel baseReel)
    {
        this.baseReel = baseReel;
        currentState = new ReelReady(this);
    }

    /// <summary>Null leaves the reel where it is until the next spin.</summary>
    public BaseReelState? currentState { get; set; }

    public RollReelPanel baseReel { get; }
}
