/*
 * Places three labels around a fractional position on an endless strip. Fill must come first,
 * since it supplies the multipliers that Spin and Show read.
 */
using Engine.Animation;

namespace Events.ExtraSpin;

/// <summary>A reel of multipliers. Its three labels go round and take the next one as they come in above.</summary>
public sealed class ExtraSpinReel : Component
{
    const float Step = 94;
    const int Rounds = 4;

    [Child("Strip")] Label[] cells = [];

    List<float> _strip = [];

    internal static string Times(float multiplier) => FormattableString.Invariant($"x{multiplier}");

    public void Fill(List<float> multipliers)
    {
        _strip = multipliers;
        Show(_strip.Count - 1);
    }

    /// <summary>
    /// With five multipliers and the third as target, the place runs from 4 to 4 * 5 + 2 = 22, and
    /// 22 % 5 is index 2. An unknown multiplier stops at the first.
    /// </summary>
    public void Spin(float to, float seconds) =>
        Tween.Run(_strip.Count - 1f, Rounds * _strip.Count + Math.Max(0, _strip.IndexOf(to)), seconds, Show, ActionCurve.EaseInOutCubic, owner: this)
            .Then(static () => AudioEntity.Instance.PlayEffect("Lock"));

    void Show(float place)
    {
        var middle = (int)MathF.Round(place);
        foreach (var (i, cell) in cells.Index())
        {
            // At place 4 of five the labels take stops 3, 4 and 5, and the last wraps to index 0.
            var stop = middle + i - 1;
            cell.Text = Times(_strip[stop % _strip.Count]);
            cell.Node.LocalPosition = new(0, (stop - place) * Step);
        }
    }
}
