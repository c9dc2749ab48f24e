using System.Globalization;
using System.Runtime.CompilerServices;
using Game.Slots.Data;

namespace Events.PickAdventure;

/// <summary>
/// Fifteen cells that hold their scarabs. A new one brings three spins again; when none are left all of them pay, and
/// a full grid pays the grand jackpot too.
/// </summary>
public sealed class SecPickGameRespinMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public const int Spins = 3, Rows = 3, Cells = 15;

    public int leftSpin = Spins;

    /// <summary>The game has ended, and its lines are to be paid.</summary>
    public new bool cash;

    /// <summary>This spin has brought a new scarab.</summary>
    public bool reTrigger;

    /// <summary>The jackpots in bets, the grand one first.</summary>
    public List<float> Pools { get; set; } = [];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<SecPickGameRespinMachineData>(DataSwitch.ClassPrefix);

    /// <summary>Holds what the server has on the grid, by cell number.</summary>
    public void OnChangeData(Dict? symbolMap)
    {
        // None of these spins is a paid one.
        awardProcess.trs = true;
        var grid = new List<List<int>>();
        for (var cell = 0; cell < Cells; cell++)
        {
            var symbol = DictionaryUtil.GetIntByKey(symbolMap, Key(cell));
            grid.Add([symbol]);
            if (!IsLock(symbol)) continue;
            awardProcess.ntl[Key(cell)] = [0];
            awardProcess.ntlv[Key(cell)] = new() { ["0"] = symbol };
            resultData.RandomStrips.ForceChangeOneReelResult(cell, [symbol]);
        }
        awardProcess.PushDisplay(grid);
    }

    public override void CreatNormal()
    {
        var held = Held().ToList();
        reTrigger = held.Exists(cell => !lockPosition.ContainsKey(Key(cell.Number)));
        (leftSpin, cash) = (reTrigger ? Spins : leftSpin - 1, false);
        awardProcess.ntl = held.ToDictionary(static cell => Key(cell.Number), static _ => new List<int> { 0 });
        awardProcess.ntlv = held.ToDictionary(static cell => Key(cell.Number),
            static cell => new Dictionary<string, int> { ["0"] = cell.Symbol });
        if (!reTrigger && (leftSpin <= 0 || held.Count == Cells)) End();
    }

    /// <summary>Lets go of all cells and adds a line for each.</summary>
    public void End()
    {
        (leftSpin, cash, awardProcess.ntl, awardProcess.ntlv) = (0, true, [], []);
        foreach (var (number, symbol) in Held())
        {
            var info = itemManager.elementInfos[symbol];
            AddReward(info.getIntValue(LinkMachineData.JackpotType, 0), info.getFloatValue(ItemManager.TB, 0),
                number / Rows, number % Rows);
        }
        if (Held().Count() == Cells) awardResult.AddJackpotAward(0, Pools[0], "GrandJackpot", 0, 0, false);
    }

    /// <param name="index">The jackpot; below 0 for coins.</param>
    public void AddReward(int index, float value, int reelIndex, int sindex)
    {
        if (index < 0) awardResult.AddAwardPayLine(value, FormattableString.Invariant($"Score{value}"), reelIndex,
            sindex);
        else awardResult.AddJackpotAward(index, Pools[index], "Jackpot" + Key(index), reelIndex, sindex, false);
    }

    public override void CheckRespin() => awardProcess.trs = leftSpin > 0;

    /// <summary>Columns from the left, each from its last row to its first.</summary>
    IEnumerable<(int Number, int Symbol)> Held() => awardProcess.getCurrentDisplaySymbols()!
        .Select(static (reel, number) => (Number: number, Symbol: reel[0])).Where(cell => IsLock(cell.Symbol))
        .OrderBy(static cell => cell.Number / Rows).ThenByDescending(static cell => cell.Number);

    bool IsLock(int symbol) => itemManager.HasTag(symbol, ItemManager.IsLock);

    static string Key(int number) => number.ToString(CultureInfo.InvariantCulture);
}
