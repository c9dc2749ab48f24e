using System.Collections.Concurrent;

namespace Server.Live;

/// <summary>Which events run now. Rounds follow from the clock alone, so nothing has to start or end them.</summary>
public sealed class Calendar
{
    private const string Saved = "calendar";
    private const long Resting = -1;

    private readonly World world;

    /// <summary>Starts of rounds that were begun by hand.</summary>
    private readonly ConcurrentDictionary<string, long> moved = new();

    internal Calendar(World world)
    {
        this.world = world;
        foreach (var (key, start) in Json.ParseDict(world.Database.Shared(Saved)) ?? [])
            moved[key] = Utilities.CastValueLong(start);
    }

    /// <summary>Null between rounds, and for an event without a sound file.</summary>
    public Round? RoundOf(string key, long now) =>
        moved.GetValueOrDefault(key) == Resting ? null : world.Content.Events.GetValueOrDefault(key)?.Calendar
        .At(now, moved.TryGetValue(key, out var start) ? start : null);

    /// <summary>Lets an event rest until it is started again.</summary>
    internal void Stop(string key)
    {
        moved[key] = Resting;
        world.Database.SetShared(Saved, Json.Write(moved));
    }

    /// <summary>Begins a round now; the later ones follow from it.</summary>
    internal void Start(string key)
    {
        if (!world.Content.Events.ContainsKey(key)) throw new ArgumentException($"No event has the key \"{key}\".");
        moved[key] = world.Now;
        world.Database.SetShared(Saved, Json.Write(moved));
    }
}
