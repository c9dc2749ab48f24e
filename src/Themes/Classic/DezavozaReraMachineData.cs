using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>
/// Velvet Ledger: at the two lowest levels of the bet, jackpots pay fixed amounts. Wilds multiply what they pay
/// themselves.
/// </summary>
public class DezavozaReraMachineData : MachineData
{
    const string BET_INFOS = "BetInfos", PAT_TABLE_INFOS = "PayTableInfos";
    const int FixedLevels = 2;

    /// <summary>
    /// By level: its least bet, and how many steps below the player's highest it begins; 0 for no such rule.
    /// </summary>
    readonly List<(long Bet, int Gears)> _levels;

    readonly List<object?> payTableInfos;

    public DezavozaReraMachineData(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName)
    {
        var infos = machineConfig.extroInfos.infos;
        _levels = (infos.GetValueOrDefault(BET_INFOS) as List<object?> ?? []).ConvertAll(level =>
            $"{level}".Split(',') is [var bet, var gears]
                ? (Utilities.CastValueLong(bet), Utilities.CastValueInt(gears))
                : default);
        payTableInfos = infos.GetValueOrDefault(PAT_TABLE_INFOS) as List<object?> ?? [];
    }

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DezavozaReraMachineData>(DataSwitch.ClassPrefix);

    /// <summary>Where the levels begin for this player.</summary>
    public List<long> GetBetsText() => _levels.ConvertAll(level => level.Gears == 0
        ? level.Bet
        : Math.Max(level.Bet, BetConfig.GetInstance().MaxSubBetForCurrentLevel(level.Gears)));

    /// <summary>From 1; 0 below the first.</summary>
    public int GetCurrentBetLevel() => GetBetsText().FindLastIndex(bet => bet <= machineGameState.currentBetNumber) + 1;

    /// <summary>
    /// In credits at the present bet; null where the pool pays. Below the first level it is that one's.
    /// </summary>
    public double? FixedPay(int jackpot) =>
        Math.Max(0, GetCurrentBetLevel() - 1) is < FixedLevels and var level
        && (payTableInfos.ElementAtOrDefault(level) as List<object?>)?.ElementAtOrDefault(jackpot) is { } pay
            ? Utilities.CastValueFloat(pay)
            : null;

    public override void ReCheckAward()
    {
        if (awardResult.awardPayLineInfo is not [var line, ..]) return;
        if (line.IsJackpot() && FixedPay(line.jackpotIndex) is { } pay)
        {
            // The line was taken for the fullest pool, which pays nothing here.
            List<int> symbols = [.. awardProcess.getCurrentDisplaySymbols()!.Select(static reel => reel[1])];
            foreach (var (level, rule) in dataSwitch.jackpotRoom.jackpotElements.Index())
                if (FixedPay(level) is { } other && other > pay
                    && rule.CheckJackpotAward(itemManager, symbols, new AwardPayLine(0)) is { v: > 0 } award)
                    (pay, line.n) = (other, award.n);
            (line.awardType, line.jackpotIndex) = (AwardPayLine.AwardType.Coins, -1);
            ChangeAward(line, pay);
        }
        if (line.awardType != AwardPayLine.AwardType.Coins) return;

        var (times, blank) = (1f, false);
        foreach (var reel in awardProcess.getCurrentDisplaySymbols()!)
        {
            var symbol = itemManager.elementInfos.GetValueOrDefault(reel[1]);
            times *= Math.Max(1, symbol?.getFloatValue(ItemManager.MUTIPLER, 0) ?? 0);
            blank |= reel[1] == -1;
        }
        // In these cases the wilds' own rule has paid, which multiplies nothing.
        if (!blank && line.wildNumer != 3 && awardResult.v != line.wildNumer) return;
        line.v *= times;
        awardResult.v *= times;
    }
}
