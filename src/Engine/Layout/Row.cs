namespace Engine.Layout;

/// <summary>Children side by side.</summary>
public sealed class Row : Line
{
    private protected override Axis Way => Axis.X;
}
