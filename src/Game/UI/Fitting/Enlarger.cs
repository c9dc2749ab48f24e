namespace Game.UI.Fitting;

/// <summary>
/// For a list that runs sideways from edge to edge: in a window higher than 16:9 it grows into the spare height, and
/// shows less of its length.
/// </summary>
public sealed class Enlarger : Component
{
    /// <summary>Its scale in the highest window, which is 4:3.</summary>
    public float most = 1.28f;

    const float Lowest = 720, Highest = 960;

    System.Numerics.Vector2 _seen;

    protected override void Shown() => Fit();
    protected override void LateUpdate() => Fit();

    void Fit()
    {
        if (Stage.Size == _seen) return;
        _seen = Stage.Size;
        var scale = float.Lerp(1, most, Math.Clamp((_seen.Y - Lowest) / (Highest - Lowest), 0, 1));
        Node.Scale = new(scale);
        Node.SizeDelta = Node.SizeDelta with { X = _seen.X / scale - _seen.X };
    }
}
