/*
 * Replaces placeholder symbols in a new result before it is used, each by a draw from the list
 * that RodAzuzeZavizMachineData gives for the bet and the state. In free spins draws are
 * independent; in paid spins Deal avoids places already noted, and the data remembers them until
 * free spins end.
 */
namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>Draws whose heart a placeholder becomes. Paid spins deal from their list as from a pack of cards.</summary>
public sealed class RodAzuzeZavizReplaceGameData(string name, Dict? gameInfos) : PlaceholderGameData(name, gameInfos)
{
    // For running reels alone.
    protected override string? TableOf(MachineData machineData, int symbol) =>
        machineData.itemManager.HasTag(symbol, "IsBonusStack") ? "IntBonus2Stack" : null;

    public override void ChangeValueOnCreateRaw(MachineData machineData)
    {
        var (data, free) = ((RodAzuzeZavizMachineData)machineData, machineData.machineGameState.currentIsFreespin);
        var strips = data.resultData.RandomStrips;
        RandomStrip<int>? list = null;
        for (var reel = 0; reel < strips.Count; reel++)
        {
            var window = strips.GetStripResults(reel)!;
            for (var row = 0; row < window.Count; row++)
            {
                if (TableOf(data, window[row]) == null) continue;
                // Fetched at the first placeholder and used for all cells of the spin. Without a
                // list, or with an empty one, placeholders stay as they are.
                list ??= free ? data.GetFreespinStatck() : data.GetBaseStatck();
                if (list is not { Count: > 0 }) return;
                window[row] = free ? list.GetAndCreateOne() : Deal(data, list);
                // Where only the middle rows count, the outer ones are drawn but not noted, so the
                // player misses no card of the pack.
                var hidden = data.NotAllLine() && (row == 0 || row == window.Count - 1);
                if (!free && !hidden) data.AddOldIndex(list.resultStartAtReel);
            }
        }
    }

    // A place that wasn't dealt yet; any, once all were.
    static int Deal(RodAzuzeZavizMachineData data, RandomStrip<int> list)
    {
        // Places without weight can't be drawn; counting them as left would keep the loop below
        // running for ever.
        var someLeft = list.weightDatas.Where((entry, place) => entry.weight > 0 && !data.CheckOldIndex(place)).Any();
        var value = list.GetAndCreateOne();
        while (someLeft && data.CheckOldIndex(list.resultStartAtReel)) value = list.GetAndCreateOne();
        return value;
    }
}
