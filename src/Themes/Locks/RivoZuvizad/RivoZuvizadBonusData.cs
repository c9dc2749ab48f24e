/*
 * Draws the whole pick game in advance, so the board only has to reveal it. The machine data sets
 * pc first; CreateGameAward then draws symbols until the picks run out, with AddPickValue
 * recording what they show and adding further picks, and finally sums jackpots and prizes.
 */
namespace Themes.Locks.RivoZuvizad;

/// <summary>Draws all picks. The three dearest prizes also count towards their jackpots.</summary>
public sealed class RivoZuvizadBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public const int Jackpots = 3, Prizes = 7;

    /// <summary>Exactly so many of one prize win its jackpot.</summary>
    public readonly int Max = DictionaryUtil.GetIntValue(gameInfos, 0, "Max");

    /// <summary>The prizes in bets, the dearest first.</summary>
    public readonly List<float> jackpot = [];

    public RivoZuvizadBonusAward rivoZuvizadBonusAward = new();
    public ItemManager? pickGameSymbolMap;

    /// <summary>The picks that the game begins with.</summary>
    public int pickCount;

    public override GameAward GetGameAward() => rivoZuvizadBonusAward;

    public override void SetGameAward(string awardInfo)
    {
        var award = rivoZuvizadBonusAward = Read<RivoZuvizadBonusAward>(awardInfo);
        // Rebuilds the starting picks from the saved list: each extra pick added an entry and is
        // taken off again. Five entries, one of them -2, give 5 - 2 = 3.
        pickCount = award.vs.Count + (int)award.vs.Where(shown => shown < 0).Sum();
    }

    public void CreatePickJackpot() => jackpot.AddRange(Enumerable.Range(0, Prizes)
        .Select(symbol => pickGameSymbolMap?.getSymbolInfo(symbol)?.getFloatValue("Score", 0) ?? 0)
        .Where(score => score > 0));

    public override void CreateGameAward(MachineData machineData)
    {
        var award = rivoZuvizadBonusAward;
        (award.n, award.vs, award.j, pickCount) = (name, [], [], award.pc);
        // The starting picks choose the table: 1 to 5 use size 1, 6 to 10 size 2, and from 11 on
        // size 3.
        var size = award.pc >= 11 ? 3 : award.pc >= 6 ? 2 : 1;
        if (award.pc < 1 || machineData.NeedTable($"IntPickgame{size}Stack") is not { } table) return;
        var countMap = new Dictionary<int, int>();
        foreach (var symbol in NumberMachineData.DrawPlaces(table).Select(table.GetValue))
        {
            // Must come before the countdown: on the last pick, a symbol with 2 more raises pc
            // from 1 to 3, and the loop goes on with 2.
            AddPickValue(symbol, award.vs);
            if (symbol < Jackpots) countMap[symbol] = countMap.GetValueOrDefault(symbol) + 1;
            if (--award.pc == 0) break;
        }
        award.pc = 0;
        award.j.AddRange(countMap.Keys.Where(symbol => countMap[symbol] == Max));
        award.v = award.j.Sum(machineData.GetJackpotAwardWithCoins)
            + award.vs.Where(shown => shown > 0).Sum() * machineData.machineSubConfig.coins;
    }

    void AddPickValue(int indexValue, List<double> value)
    {
        if (pickGameSymbolMap?.getSymbolInfo(indexValue) is not { } symbol) return;
        if (symbol.getBoolValue("IsTimesPlus", false))
        {
            var more = symbol.getIntValue("PickTimes", 0);
            rivoZuvizadBonusAward.pc += more;
            // Stored negative, which is how SetGameAward and the board tell picks from prizes.
            value.Add(-more);
        }
        else if (symbol.getFloatValue("Score", 0) is > 0 and var score) value.Add(score);
    }
}
