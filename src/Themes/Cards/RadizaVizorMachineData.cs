/*
 * Rules of the base grid: a bingo card and a hen house are kept for each bet, held symbols bring
 * respins, and turkeys can open the bonus. ReCheckAward counts the turkeys of the spin first and
 * then lets the base class settle the card. CheckWinBonus uses that turkey list and the level just
 * worked out, so it has to run after ReCheckAward. While lfht is 0 or more, CheckRespin asks for
 * respins and the bonus stays shut.
 */
namespace Themes.Cards;

/// <summary>
/// The base game: a golden hen holds all hens for a respin, and turkeys fill the hen house that opens the bonus.
/// </summary>
public sealed class RadizaVizorMachineData : RadizaVizorMachineDataBase
{
    public const string RadizaVizorBingoData = "RadizaVizorBingoDataBase",
        HenHouseDataKey = "RadizaVizorHenHouseDataKey";
    public const int TopLevel = 3;
    const int FreeSpins = 7, FirstLevelEnds = 10;

    public List<ReelSymbol> turkeyIndex = [];

    readonly KeptByBet<Dictionary<string, double>> bingoCards;

    /// <summary>Turkeys counted, and the level.</summary>
    readonly KeptByBet<List<int>> henHouseDict;

    readonly int HenHouseLevelPer_1, HenHouseLevelPer_2;

    public RadizaVizorMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        bingoCards = KeepByBet<Dictionary<string, double>>(RadizaVizorBingoData);
        henHouseDict = KeepByBet<List<int>>(HenHouseDataKey);
        HenHouseLevelPer_1 = DictionaryUtil.GetIntValue(machineConfig.extroInfos.infos, 10, nameof(HenHouseLevelPer_1));
        HenHouseLevelPer_2 = DictionaryUtil.GetIntValue(machineConfig.extroInfos.infos, 15, nameof(HenHouseLevelPer_2));
    }

    public override Dictionary<string, double> Card => bingoCards.Value;
    public int HenHouseLevel => henHouseDict.Value.ElementAtOrDefault(1);

    public override IEnumerable<MachineFeature> Features =>
        [new("bingo", () => AwardLineList.Count > 0), new("held hens", () => awardProcess.RespinsEnd)];

    /// <summary>New locks count only when one of them brings a respin.</summary>
    public override Dictionary<int, List<int>> GetLockSymbols() =>
        this.Tagged("IsRespin").Exists(symbol => !lockPosition.ContainsKey(CardLines.Key(symbol.Reel)))
            ? GetPositionByTag(ItemManager.IsLock, true) : [];

    public override void ReCheckAward()
    {
        CheckTurkeyIndex();
        // A jackpot waits for the end of the respins.
        if (awardProcess.lfht >= 0 && awardResult.GetJackpotWinAwardPayLine() is { LineIndex: not 0 } jackpot)
        {
            ChangeAward(jackpot, 0);
            awardResult.awardPayLineInfo.Remove(jackpot);
        }
        base.ReCheckAward();
    }

    public override void CheckWinBonus()
    {
        if (awardProcess.lfht >= 0 || HenHouseLevel <= 0) return;
        // Each turkey makes a draw from the table of the present level, and the first 1 opens the
        // bonus. Without a turkey in this spin there is no draw, however high the level is.
        if (!turkeyIndex.Exists(_ => machineConfig.extroInfos.GetRandomInt($"IntHenhouse{HenHouseLevel}Stack") == 1))
            return;
        (awardProcess.wb, hitFreespin, awardProcess.wfst, awardProcess.fm) = (true, true, FreeSpins,
            RadizaVizorGameAMachineData.Set);
        // Count and level start again with the win itself, so the scene can't read the old level
        // here and shows TopLevel when wb is set.
        henHouseDict.Value = [0, 0];
    }

    public override void CheckRespin() => awardProcess.trs = awardProcess.lfht >= 0;

    void CheckTurkeyIndex()
    {
        turkeyIndex = this.Tagged("IsTurkey");
        // Turkeys on the same reel count once. An empty list, as for a bet not yet played, counts
        // as 0.
        var count = henHouseDict.Value.ElementAtOrDefault(0) + turkeyIndex.DistinctBy(turkey => turkey.Reel).Count();
        // The level before this spin chooses the formula. With 10 and 15 turkeys per level, 10
        // turkeys at level 0 give 10 / 10 = 1; at level 1, 24 give 14 / 15 + 1 = 1 and 25 give 15
        // / 15 + 1 = 2.
        henHouseDict.Value = [count, Math.Min(TopLevel, HenHouseLevel switch
        {
            0 => count / HenHouseLevelPer_1,
            < TopLevel => (count - FirstLevelEnds) / HenHouseLevelPer_2 + 1,
            _ => TopLevel,
        })];
    }
}
