using Engine.Screens;
using Engine.Timing;

namespace Engine.Animation;

/// <summary>The parts of a pose that a clip can move, each on its own.</summary>
enum PoseValue { None, X, Y, ScaleX, ScaleY, Turn, Red, Green, Blue, Alpha, Gray }

/// <param name="Text">The value as written; for poses <paramref name="Value"/> holds it, or NaN for "where it
/// stands".</param>
readonly record struct ClipKey(float Time, string Text, float Value, ActionCurve Ease);

/// <summary>One value of one or several nodes over time.</summary>
/// <param name="Target">As written, with names such as "[panel]".</param>
/// <param name="Paths">Tried in turn until one finds something; a step may hold "*".</param>
/// <param name="Member">For values that are no pose: "active", "size", a member of the node's graphic, or
/// "Component.Member".</param>
/// <param name="Each">Seconds by which each further node starts later; with many nodes less, so that all have begun
/// soon.</param>
/// <param name="Then">Starts when the last node of the track before has started.</param>
/// <param name="Every">Seconds after which this track starts over while its clip goes on; 0 for never.</param>
sealed record ClipTrack(string Target, string[] Paths, string[] Except, PoseValue Pose, string Member, ClipKey[] Keys,
    float Each, float Every, bool Then, Spot Spot);

/// <summary>A call of a public method on the animator's node, or the nearest above it that has one.</summary>
/// <param name="Time">Seconds from the clip's start; infinite for its end.</param>
public sealed record ClipCall(string Clip, float Time, string Method, string? Argument, Spot Spot);

/// <summary>What happens on one trigger.</summary>
sealed record Clip(string Name)
{
    public List<ClipTrack> Tracks { get; init; } = [];
    public List<ClipCall> Calls { get; init; } = [];

    /// <summary>The clip that follows by itself; none holds the last pose.</summary>
    public string Next { get; set; } = "";

    public bool Loops { get; set; }

    /// <summary>Seconds of one round; 0 takes the last key.</summary>
    public float Period { get; set; }

    /// <summary>Lets a running clip that doesn't loop come to its end first.</summary>
    public bool Waits { get; set; }

    /// <summary>What it doesn't mention stays where it stands: it is the end of a thing, perhaps in its way in.</summary>
    public bool Holds { get; set; }

    public Clip As(string name) => this with
    {
        Name = name,
        Tracks = [.. Tracks],
        Calls = [.. Calls.Select(c => c with { Clip = name })],
    };
}
