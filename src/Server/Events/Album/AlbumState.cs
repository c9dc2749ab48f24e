namespace Server.Events.Album;

/// <summary>A player's album in one season.</summary>
public sealed class AlbumState : EventState
{
    /// <summary>The copies held of each card.</summary>
    public List<int> Counts = [];

    /// <summary>Cards that the player hasn't looked at in the book.</summary>
    public List<int> Unseen = [];

    public List<Received> History = [];
    public int LuckySpins, LuckyCards, BankedStars;

    /// <summary>The day of the last star wheel, and how many were turned on it.</summary>
    public long WheelDay;
    public int WheelsTurned;

    public sealed class Received
    {
        public int Card;
        public long Time;
        public string Source = "";
    }
}
