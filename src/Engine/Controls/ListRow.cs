using Engine.Messaging;
using Engine.Objects;

namespace Engine.Controls;

/// <summary>A row of a <see cref="ListView"/>. The object is used again and again for other entries.</summary>
public class ListRow : Component
{
    public ListView? List { get; internal set; }

    /// <summary>The entry that it shows.</summary>
    public int Index { get; internal set; } = -1;

    /// <summary>For the provider: set it once the row object has been set up, so that this is done only once.</summary>
    [KeepOut] public bool Ready;

    /// <summary>The entry has gone out of sight, or the row is about to be filled anew.</summary>
    public Signal Recycled { get; set; } = new();

    /// <summary>Which template it was made from; empty for an object that was there before.</summary>
    public string Template { get; internal set; } = "";

    internal float Placed;

    internal void Recycle()
    {
        OnRecycled();
        Recycled.Raise();
    }

    protected virtual void OnRecycled() { }
}
