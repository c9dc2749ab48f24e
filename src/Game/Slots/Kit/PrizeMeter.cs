using System.Numerics;
using Engine.Graphics;
using Engine.Timing;

namespace Game.Slots.Kit;

/// <summary>
/// A bar that fills with what a machine collects, with its prizes along it. The machine's class tells it how far it is.
/// </summary>
public sealed class PrizeMeter : Component
{
    /// <summary>Parts of the bar a second.</summary>
    const float Speed = 0.6f;

    /// <summary>How many fill it; 0 for as many as its last stop needs.</summary>
    public int total;

    [Child("Track/Full")] Image full = null!;
    [Child("Stops")] Node stops = null!;
    [Child("Count")] Label count = null!;

    float _goal;

    public int Value { get; private set; }

    /// <summary>Where on the stage the bar ends now: for what flies into it.</summary>
    public Vector2 Tip => full.Node.ToWorld(full.Node.Corner + full.Node.Size * new Vector2(full.FillAmount, 0.5f));

    protected override void Created() => Show(Value, atOnce: true);

    /// <summary>The bar grows to it, and each stop lights up as it is passed. Backwards it jumps.</summary>
    public void Show(int value, bool atOnce = false)
    {
        var prizes = stops.GetAllBelow<MeterStop>().ToList();
        var whole = Math.Max(1, total > 0 ? total : prizes.Select(stop => stop.needs).DefaultIfEmpty().Max());
        foreach (var stop in prizes)
        {
            var place = new Vector2((float)stop.needs / whole, 0.5f);
            stop.Node.SetAnchors(place, place);
        }
        Value = Math.Clamp(value, 0, whole);
        (_goal, count.Text) = ((float)Value / whole, $"{Value} / {whole}");
        if (atOnce || _goal < full.FillAmount) Fill(_goal);
    }

    protected override void Update()
    {
        if (full.FillAmount < _goal) Fill(MathF.Min(_goal, full.FillAmount + Speed * (float)Clock.Step));
    }

    void Fill(float part)
    {
        full.FillAmount = part;
        foreach (var stop in stops.Children) stop.Get<MeterStop>()?.Lit = part >= stop.AnchorMin.X;
    }
}
