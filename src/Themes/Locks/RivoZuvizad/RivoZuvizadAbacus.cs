using Engine.Animation;

namespace Themes.Locks.RivoZuvizad;

/// <summary>Counts the spelled number with beads, a rod for each figure.</summary>
public sealed class RivoZuvizadAbacus : NumberBoard
{
    // In parts of a rod: from bead to bead, and the way of a counted one.
    const float Pitch = 0.075f, First = 0.05f, Way = 0.3f;

    [Child("Rods")] Node rods = null!;

    Motion? _sliding;

    protected override void Created() => Show("");

    public override void Show(string spelled, int times = 1)
    {
        base.Show(spelled, times);
        var figures = string.Concat(spelled.Where(char.IsAsciiDigit)).PadLeft(rods.Children.Count, '0');
        var beads = rods.Children.Zip(figures).SelectMany(rod => rod.First.Find("Beads")!.Children.Select((bead, i) =>
            (bead, from: bead.AnchorMin.X, to: First + i * Pitch + (i < rod.Second - '0' ? 0 : Way)))).ToList();
        _sliding?.Kill();
        _sliding = Tween.Run(0, 1, 0.25, part =>
        {
            foreach (var (bead, from, to) in beads)
            {
                var place = new System.Numerics.Vector2(from + (to - from) * part, 0.5f);
                bead.SetAnchors(place, place);
            }
        }, owner: this);
    }
}
