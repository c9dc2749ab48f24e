using System.Collections;
using Game.Audio;
using Game.Slots.Data;
using static Game.UI.MonoFun;

namespace Game.Bonuses;

/// <summary>
/// A light that goes from cell to cell, each of which has a child "On", and comes to rest on a chosen one.
/// </summary>
public sealed class RunningLight(IReadOnlyList<Node> cells, string sound)
{
    const int SlowSteps = 7;

    int _at = -1;

    /// <summary>The index of an entry, by their "Weight".</summary>
    /// <param name="prize">For <see cref="PrizeDraw"/>.</param>
    public static int Draw(IReadOnlyList<Dict> entries, string prize)
    {
        var (won, table) = (0, new RandomStrip<int>(entries.Select(static (entry, index) =>
            (object?)new Dict { ["Value"] = (long)index, ["Weight"] = DictionaryUtil.GetLongByKey(entry, "Weight", 1) })
                .ToList()));
        PrizeDraw.Make(prize, () => won = table.GetAndCreateOne());
        return won;
    }

    public void Step()
    {
        _at = (_at + 1) % cells.Count;
        foreach (var (index, cell) in cells.Index()) FindSceneObjectAndSetActive(cell, "On", index == _at);
    }

    /// <summary>For a routine; it ends when the cell has blinked.</summary>
    public IEnumerator Run(int target, int laps)
    {
        for (var left = laps * cells.Count + target - _at; left > 0; left--)
        {
            Step();
            AudioEntity.Instance.PlayEffect(sound);
            yield return Wait.Seconds(0.06f + Math.Max(0, SlowSteps - left) * 0.06f);
        }
        AudioEntity.Instance.PlayEffect("WheelWin");
        for (var blink = 1; blink <= 8; blink++)
        {
            FindSceneObjectAndSetActive(cells[target], "On", blink % 2 == 0);
            yield return Wait.Seconds(0.14f);
        }
    }
}
