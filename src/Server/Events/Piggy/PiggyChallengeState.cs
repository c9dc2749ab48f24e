namespace Server.Events.Piggy;

public sealed class PiggyChallengeState : EventState
{
    public int Breaks;

    /// <summary>The next break costs nothing.</summary>
    public bool Free;
}
