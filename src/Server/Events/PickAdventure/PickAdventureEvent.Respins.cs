/*
 * Runs the respin levels, which are the levels without rooms. Levels with rooms leave symbols in
 * Held through AddScarabs when their award is collected. On a respin level BookRespin fills the
 * empty cells from the client's reports, and the report with IsEnd makes it pay Worth, empty the
 * grid and enter the next level. A 0 in Held is an empty cell.
 */
using System.Globalization;

namespace Server.Events.PickAdventure;

// The client draws the respins and reports what is held; what that is worth, the server works out itself.
public sealed partial class PickAdventureEvent
{
    private const int Spins = 3;

    private bool IsRespin(Call call, PickAdventureState state) => LevelOf(call, state) is { Rooms.Count: 0 };

    private Amount BookRespin(Call call)
    {
        if (StateOf(call) is not { } state || !IsRespin(call, state)) return Amount.Nothing;
        var report = DictionaryUtil.GetDictionaryValue(call.Body, "Machine");
        var reported = DictionaryUtil.GetDictionaryValue(report, "SymbolMap");
        // A symbol that is held stays, and one without a prize entry is ignored. Left changes only
        // after this loop, so the report that brings it to 0 still adds its symbols, and later
        // ones add none.
        for (var cell = 0; cell < state.Held.Count && state.Left > 0; cell++)
        {
            var symbol = DictionaryUtil.GetIntByKey(reported, Text(cell));
            if (state.Held[cell] == 0 && Prize(call, symbol) != null) state.Held[cell] = symbol;
        }
        if (!DictionaryUtil.GetBoolByKey(report, "IsEnd"))
        {
            // At 0 it stays 0 until EnterLevel sets it again, whatever a later report says.
            if (state.Left > 0) state.Left = Math.Clamp(DictionaryUtil.GetIntByKey(report, "Left"), 0, Spins);
            return Amount.Nothing;
        }
        var coins = Worth(call, state.Held);
        state.Held = new PickAdventureState().Held;
        EnterLevel(call, state, state.Level + 1);
        Send(call, state);
        return new(coins);
    }

    /// <summary>Each line is cut to whole coins, as the client shows it.</summary>
    private long Worth(Call call, List<int> held)
    {
        var bet = call.World.Levels.Amount(call.Player.Level, "hcoin");
        var pools = DictionaryUtil.GetListValue(Shipped(call), "RespinPools") ?? [];
        long Coins(object? bets) => bet.Times(Utilities.CastValueFloat(bets));
        // A grid without a 0 is full and earns the first pool on top of its symbols.
        return held.Select(symbol => Prize(call, symbol)).OfType<Dict>().Sum(prize =>
            Coins(DictionaryUtil.GetIntByKey(prize, "JackpotType") is >= 0 and var pool ? pools[pool] : prize["TB"]))
            + (held.Contains(0) ? 0 : Coins(pools[0]));
    }

    /// <summary>A finished level leaves scarabs on the grid of the respins to come.</summary>
    private void AddScarabs(Call call, PickAdventureState state, int count)
    {
        // Held cells are left out, so a count of 3 with 2 empty cells places 2.
        var free = Enumerable.Range(0, state.Held.Count).Where(cell => state.Held[cell] == 0).ToArray();
        call.World.Random.Shuffle(free);
        foreach (var cell in free.Take(count))
            state.Held[cell] = DictionaryUtil.GetIntByKey(Rewards.Draw(call, Rules(call).Scarabs), "Symbol");
    }

    private Dict? Prize(Call call, int symbol) =>
        DictionaryUtil.GetDictionaryValue(Shipped(call), "RespinSymbols", Text(symbol));

    /// <summary>
    /// Held of 0, 7, 0, 2 becomes "1": 7 and "3": 2, with the same cell keys that BookRespin reads.
    /// </summary>
    private static Dict SymbolMap(PickAdventureState state) =>
        new(state.Held.Index().Where(static cell => cell.Item != 0)
        .Select(static cell => KeyValuePair.Create(Text(cell.Index), (object?)cell.Item)));

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
