namespace Game.Platform;

/// <summary>
/// Stands in for the services that would measure installations, sales and use: it is ready at once and keeps the last
/// notes, without tokens.
/// </summary>
public sealed class Trackers
{
    /// <summary>Where this installation came from: no advert has brought it.</summary>
    public const string Attribution = """{"af_status":"Organic"}""";

    const int Kept = 200;

    readonly Queue<string> _notes = new();

    public static Trackers Current => Stage.Current.Service(static () => new Trackers());

    /// <summary>"service name {values}", oldest first.</summary>
    public IReadOnlyCollection<string> Notes => _notes;

    public void Note(string service, string name, Dict? values = null)
    {
        _notes.Enqueue(LogFile.Blot($"{service} {name}{(values is { Count: > 0 } ? " " + values : "")}"));
        if (_notes.Count > Kept) _notes.Dequeue();
    }
}
