using System.Collections;

namespace Game.Features.Kit;

/// <summary>
/// One move of an event's game, for <see cref="LiveFeature.Play"/>: something is spent, the server is asked, its answer
/// is
/// checked and shown, and only then may the next move begin. What was spent comes back when the move fails.
/// </summary>
public sealed record Move
{
    /// <summary>The fields of "receiveReward"; "receiveType" is the event's key unless it stands here.</summary>
    public Dict Ask { get; init; } = [];

    public Action? Spend { get; init; }
    public Action? GiveBack { get; init; }

    /// <summary>The waiting dialog covers the screen until the answer is there.</summary>
    public bool Waits { get; init; }

    /// <summary>The same, but only when the answer has taken so many seconds.</summary>
    public float? WaitsAfter { get; init; }

    /// <summary>Goes to the event log when the reply lacks the event's section.</summary>
    public string? Complaint { get; init; }

    /// <summary>Whether the section follows from what the game knows. If not, the state is asked for anew.</summary>
    public Func<Dict, bool>? Check { get; init; }

    /// <summary>
    /// The event's screen redraws itself from the status, so a failed check needs no word to the player.
    /// </summary>
    public bool Mends { get; init; }

    /// <summary>Takes in the reply and the event's section of it, whose score has been read already.</summary>
    public Action<Dict, Dict>? Take { get; init; }

    /// <summary>
    /// The routine that shows the outcome, from reply and section. It goes on when the screen has closed.
    /// </summary>
    public Func<Dict, Dict, IEnumerator>? Show { get; init; }

    /// <summary>
    /// The move is over, well or not, and the next may begin. A failure is followed by a success when the player has
    /// the request sent again.
    /// </summary>
    public Action<bool>? Settle { get; init; }
}
