/*
 * Scores a spin by the pay table's rules and sets the multiplier that a free spin applies. The
 * scatter and line methods add pay lines to awardResult, and CheckWinBonus then counts the bonus
 * lines among them, so it relies on those lines being there already. It raises awardProcess.wb, on
 * which the coin prize feature depends. The coin prize itself is drawn on an inner machine, made
 * at its first use and then kept.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.ZivizIzidava;

/// <summary>
/// Badger's Cellar: the bonus is won along lines, and counts once for each. Free spins pay the chosen multiplier.
/// </summary>
public class ZivizIzidavaMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZivizIzidavaMachineData>(DataSwitch.ClassPrefix);

    /// <summary>The one reel that multiplies the coin prize.</summary>
    public DataSwitch CoinPrizeMachineData => field ??= CreateInnerMachine("CoinPrizeMachineData");

    ZivizIzidavaBonusData Bonus => (ZivizIzidavaBonusData)bonusGameData!;

    public override IEnumerable<MachineFeature> Features =>
        [new("coin prize", () => awardProcess.wb && Bonus.fType == ZivizIzidavaBonusData.CoinPrize)];

    public override void CreateScatterWin()
    {
        foreach (var rule in payTable.scatterPays.Concat(payTable.scaterJackpotPays))
            awardResult.AddAwardPayLine(rule.CheckScatterAward(this), machineSubConfig.lineAnimationTag, this);
    }

    public override void CreateLineExtendWin(int lineNumber, List<int> result, int size)
    {
        foreach (var rule in payTable.scatterGamePay)
        {
            // A rule that has none of the line's symbols is passed over, and so adds no pay line.
            if (!result.Exists(rule.symbolList.Contains)) continue;
            var award = rule.CheckAwardSingleByAwardType(itemManager, result, size, NewAward(lineNumber));
            // The award flags the reels that take part; each is turned into a pair of reel and row
            // on this line. With reels 0 and 2 flagged, two positions are added.
            for (var reel = 0; reel < size; reel++)
                if (award.awardPosition[reel])
                    award.symbolIndexs.Add(new(reel, lineTable.GetRowPosition(lineNumber, reel)));
            awardResult.AddAwardPayLine(award, machineSubConfig.lineAnimationTag, this);
        }
    }

    public override void CheckWinBonus()
    {
        if (awardResult.GetBonuswin() == null) return;
        awardProcess.wb = true;
        // Three bonus lines in one spin give 3 here, whatever else was won.
        Bonus.Award.bc = awardResult.awardPayLineInfo.Count(static line => line.IsBonusgame());
    }

    /// <summary>
    /// Outside free spins the multiplier is put back to 1, so that none is carried over from an
    /// earlier free spin.
    /// </summary>
    public override void ReCheckAward() =>
        awardProcess.m = machineGameState.currentIsFreespin ? Bonus.GetFreespinM() : 1;

    /// <summary>Draws the small reel, on leaner strips for a higher value, and answers its multiplier.</summary>
    public int OnCoinPrize(int v)
    {
        // The limits belong to the lower step: 27 gives 0, 28 and 49 give 1, and 50 gives 2. The
        // strip is chosen before the draw below.
        StripType.StripValue = v <= 27 ? 0 : v <= 49 ? 1 : 2;
        var small = CoinPrizeMachineData.machineData;
        small.CreateData222();
        // A cell without symbol information counts as 1, and no result is lower, so the prize
        // can't be wiped out.
        return Math.Max(1, (int)(small.GetResultSymbolInfo(0, 0)?.Mutipler ?? 1));
    }
}
