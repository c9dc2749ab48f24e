namespace Themes.Locks;

/// <summary>On an upright bar: its spark rides the edge of the filling, unless the bar is empty or full.</summary>
public sealed class MeterSpark : Component
{
    [Child] Image bar = null!;
    [Child("Spark")] Node spark = null!;

    protected override void Update()
    {
        var edge = new System.Numerics.Vector2(0.5f, bar.FillAmount);
        spark.ActiveSelf = edge.Y is > 0 and < 1;
        if (spark.AnchorMin != edge) spark.SetAnchors(edge, edge);
    }
}
