namespace Game.Slots.Data;

/// <summary>
/// What a machine keeps from spin to spin. The draw may change it freely: it is put back when the draw is thrown away,
/// and written to the device's store when the draw stands.
/// </summary>
public abstract class Progress(string key)
{
    /// <summary>In the store; "" for what lasts only as long as its owner.</summary>
    public string Key { get; } = key;

    protected static SlotServices Services => SlotServices.Current;

    /// <summary>After a change outside a draw, such as a bonus game's.</summary>
    public void Save()
    {
        SaveWithSpin();
        Services.OnProgressSaved();
    }

    /// <summary>What a draw has changed is written down with the spin's report.</summary>
    internal void SaveWithSpin()
    {
        if (Key != "" && Services.Store is { Forgets: false } store) Write(store);
    }

    /// <summary>What the player can know of it at his bet.</summary>
    internal abstract object? Shown { get; }

    /// <summary>Notes the state that <see cref="Restore"/> returns to.</summary>
    internal abstract void Mark();

    internal abstract void Restore();
    internal abstract void Write(ISlotStore store);

    private protected bool TryRead<T>(string text, out T value)
    {
        try
        {
            return (value = Json.ToObject<T>(text)!) != null;
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or FormatException or OverflowException)
        {
            Services.Warn($"Stored record {Key} starts afresh: {e.Message}");
            value = default!;
            return false;
        }
    }
}
