/*
 * Draws the prizes of the bonus from a weighted table and records each in bets, in credits and as
 * a place on the ring. The count of runs, Award.bc, must be set before CreateGameAward is called.
 */
namespace Themes.Locks.ZadiDoderoviRorediz;

/// <summary>Draws another prize of the ring for each run, as long as there are any.</summary>
public sealed class ZadiDoderoviRoredizBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public const string Table = "IntGoldPrizeGameStack";

    /// <summary>The place of the ring at which each run stops.</summary>
    public readonly List<int> resultMap = [];

    public ItemManager? goldPrizeGameSymbolMap;

    public ZadiDoderoviRoredizBonusAward Award { get; private set; } = new();

    public override GameAward GetGameAward() => Award;

    public override void SetGameAward(string awardInfo)
    {
        Award = Read<ZadiDoderoviRoredizBonusAward>(awardInfo);
        resultMap.Clear();
    }

    public override void CreateGameAward(MachineData machineData)
    {
        (Award.n, Award.vs, Award.allVs) = (name, [], []);
        resultMap.Clear();
        if (machineData.NeedTable(Table) is not { } table) return;
        foreach (var entry in NumberMachineData.DrawPlaces(table).Take(Award.bc))
        {
            if (goldPrizeGameSymbolMap?.getSymbolInfo(table.GetValue(entry)) is not { } prize) continue;
            var score = prize.getIntValue("Score", 0);
            // A score below 1 marks a jackpot: index 3 is stored as -3, and index 0 as 0, so
            // readers must take zero for a jackpot too.
            Award.vs.Add(score >= 1 ? score : -prize.jackpotIndex);
            Award.allVs.Add(score >= 1
                ? score * (double)machineData.machineSubConfig.coins
                : machineData.GetJackpotAwardWithCoins(prize.jackpotIndex));
            // The ring lists the table backwards: of 12 entries, entry 0 lies at place 11.
            resultMap.Add(table.Count - 1 - entry);
        }
        Award.v = Award.allVs.Sum();
    }
}
