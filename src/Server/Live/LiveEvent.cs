namespace Server.Live;

/// <summary>
/// What the server asks of every event, whatever its rules and state are. Derive from the generic class.
/// </summary>
public abstract class LiveEvent(string key) : Feature(key)
{
    /// <summary>The round that runs now; null between rounds.</summary>
    public Round? RoundAt(Call call) => call.LeftOut.Contains(Key) ? null : call.World.Calendar.RoundOf(Key, call.Now);

    /// <summary>A round runs, and the player has the level for it.</summary>
    public bool IsOpen(Call call) =>
        RoundAt(call) != null && call.Player.Level >= call.World.Content.Events[Key].Calendar.Level;

    /// <summary>The event's section of the configuration; don't change it.</summary>
    protected Dict Config(Call call) => call.World.Content.Section(Key);

    /// <summary>The same as the event's file has it, and so also between rounds.</summary>
    protected Dict Shipped(Call call) =>
        DictionaryUtil.GetDictionaryValue(call.World.Content.Events[Key].Running, Key) ?? [];

    /// <exception cref="InvalidDataException">The file doesn't suit the event.</exception>
    internal abstract void Check(EventFile file);
}
