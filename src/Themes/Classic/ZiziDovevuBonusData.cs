/*
 * Draws a bonus and its prize from inner machines, and keeps both as BonusType and Award. Clear
 * has to come before CreateGameAward, since not every kind of bonus writes all the fields of
 * Award. The draw for the kind picks the branch, and the branch makes a second draw for the prize.
 * The inner machines keep what they drew, so the bonus game can later replay the same results.
 */
using System.Runtime.CompilerServices;

namespace Themes.Classic;

/// <summary>One small machine selects the bonus, and that one's own small machine draws its prize.</summary>
public class ZiziDovevuBonusData(string name, Dict? gameInfos) : GameData(name, gameInfos)
{
    public const string BonusSelectMachineData = nameof(BonusSelectMachineData),
        LuckyCoinsMachineData = nameof(LuckyCoinsMachineData), QuickCashRoundData = nameof(QuickCashRoundData),
        FreeSpinTimesMachineData = "FreespinTimesMachineData";

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<ZiziDovevuBonusData>(DataSwitch.ClassPrefix);

    public ZiziDovevuBonusAward Award { get; private set; } = new();
    public ZiziDovevuBonusType BonusType { get; private set; }

    public override IEnumerable<MachineFeature> Features =>
    [
        new("lucky coins", () => BonusType == ZiziDovevuBonusType.LuckyCoins),
        new("quick cash", () => BonusType == ZiziDovevuBonusType.QuickCash),
    ];

    /// <summary>
    /// The index is given out only for LuckyCoins, because in a free spin bonus the same field
    /// holds the number of spins.
    /// </summary>
    public override IEnumerable<int> WonJackpots => BonusType == ZiziDovevuBonusType.LuckyCoins ? [Award.j] : [];

    public override GameAward GetGameAward() => Award;

    public override void SetGameAward(string awardInfo) => Award = Read<ZiziDovevuBonusAward>(awardInfo);

    /// <summary>
    /// j becomes -1 because 0 is a real jackpot, the highest one.
    /// </summary>
    public override void Clear() => (BonusType, Award.n, Award.j, Award.v) = (ZiziDovevuBonusType.None, "", -1, 0);

    public override void CreateGameAward(MachineData machineData)
    {
        // The selecting machine pays the number of the enum's member: a win of 2 means QuickCash.
        // A value without a case below draws no prize.
        BonusType = (ZiziDovevuBonusType)(int)Draw(BonusSelectMachineData).awardResult.v;
        switch (BonusType)
        {
            case ZiziDovevuBonusType.LuckyCoins:
                var shown = Draw(LuckyCoinsMachineData).awardProcess.getCurrentDisplaySymbols()![0][0];
                var coin = machineData.machineConfig.GetSymbolMap("LuckycoinsSymbolMap")?.getSymbolInfo(shown);
                // If the map has no entry for the symbol, the symbol's own number serves as the
                // jackpot index.
                Award.j = coin?.getIntValue(ItemManager.INDEX, shown) ?? shown;
                // At the player's bet: at the small machine's, what the server has added would count once for each coin
                // bet.
                (Award.n, Award.v) = ($"{BonusType}", machineData.GetJackpotAwardWithoutCoins(Award.j));
                break;
            case ZiziDovevuBonusType.QuickCash:
                (Award.n, Award.v) = ($"{BonusType}", Draw(QuickCashRoundData).awardResult.v);
                break;
            case ZiziDovevuBonusType.FreeSpin:
                // The won number becomes the count of spins, granted on the normal data set.
                // Award.v is not written, so it keeps the 0 from Clear and this bonus pays no
                // coins itself.
                Award.j = (int)Draw(FreeSpinTimesMachineData).awardResult.v;
                machineData.awardResult.AddFreespinAward(Award.j, [], DataSwitch.NormalMachineData);
                break;
        }

        MachineData Draw(string set)
        {
            // Each call draws anew and replaces the result that this inner machine held, so a set
            // must be drawn once per bonus, before it is shown.
            var inner = ((ZiziDovevuMachineData)machineData).Inner(set).machineData;
            inner.CreateData222();
            return inner;
        }
    }
}
