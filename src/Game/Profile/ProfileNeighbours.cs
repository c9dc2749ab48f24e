using Game.Features;

namespace Game.Profile;

/// <summary>What the profile asks of events. Each sets its own from its module initializer.</summary>
public static class ProfileNeighbours
{
    /// <summary>Complete sets of puzzle pieces; "OnUpdatePuzzlesMsg" tells of a change.</summary>
    public static Func<int> PuzzlesRedPoint { get; set; } = static () => 0;

    /// <summary>Puts the cards that the player has more than once under a grid.</summary>
    public static Action<Node> ShowSpareCards { get; set; } = static _ => { };

    /// <summary>Fetches the player's clan and opens it.</summary>
    public static Action OpenClan { get; set; } = static () => { };
}
