namespace Server.Events.Piggy;

public sealed class PiggyChallengeState : EventState
{
    public int Breaks;

    /// <summary>The next break costs nothing.</summary>
    public bool Free;

    /// <summary>The reward of the last target, while it isn't collected.</summary>
    public string Offer = "";
}
