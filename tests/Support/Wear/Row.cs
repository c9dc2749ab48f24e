namespace Support.Wear;

/// <summary>The dialogs that have followed each other between two things that the player did of his own will.</summary>
public sealed record Row(string Moment, int Day, int Level, IReadOnlyList<Interruption> Dialogs)
{
    /// <summary>Of those that have come by themselves.</summary>
    public int Length => Dialogs.Count(static dialog => dialog.Unasked);

    /// <summary>More than the gate lets in, or one in the middle of a feature.</summary>
    public bool Crowds => Length > (Moment == "way back" ? Gate.OnWayHome : Gate.AtStart)
        || Dialogs.Any(static dialog => dialog.BreaksIn);

    public override string ToString() => $"day {Day}, level {Level}, {Moment}: {string.Join(' ', Dialogs)}";
}
