namespace Server.Events.HatCarnival;

public sealed class HatCarnivalState : EventState
{
    public int Hats;

    /// <summary>The paid track is unlocked.</summary>
    public bool Paid;

    /// <summary>The scores of the steps whose rewards are collected, on either track.</summary>
    public List<long> Free = [], Pay = [];
}
