/*
 * Settles what the middle of drum 3 does to a spin. CheckMove may shift that drum and leaves the
 * shift in offsets, which V50AzoradiRollReelPanel plays; ReCheckAward multiplies line wins, and
 * CheckWinBonus and CheckHitFreespin add awards of their own. All of them read the current result
 * through At and Multiplier, so whatever runs after CheckMove sees the nudged middle.
 */
using System.Runtime.CompilerServices;

namespace Themes.Wheels.V50Azoradi;

/// <summary>
/// Zodiac Dial: the middle of the fourth drum multiplies, wins the wheel or adds free spins. In a free spin that wins,
/// an empty middle is nudged away where a multiplier stands beside it.
/// </summary>
public class V50AzoradiMachineData(MachineConfig machineConfig, string dataName)
    : MoveMachineData(machineConfig, dataName)
{
    public const int Dial = 3, Middle = 2, Wild = 1, Wheel = 20;

    /// <summary>
    /// A draw of 1 nudges in the better direction. The first strip serves when both neighbours
    /// multiply, the second when only one does.
    /// </summary>
    readonly RandomStrip<int> FreespinStrip1 = new("0,3;1,7"), FreespinStrip2 = new("0,5;1,5");

    /// <summary>The spin's nudge, negated; empty without one.</summary>
    public readonly List<int> offsets = [];

    /// <summary>Free spins that the dial has added.</summary>
    public int freespinCount;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<V50AzoradiMachineData>(DataSwitch.ClassPrefix);

    public override IEnumerable<MachineFeature> Features =>
        [new("nudge", () => offsets.Count > 0), new("added spins", () => freespinCount > 0)];

    public override void CheckMove()
    {
        // Cleared before any return, or the panel would play an earlier spin's nudge again.
        offsets.Clear();
        if (!machineGameState.currentIsFreespin || At(Middle) != null) return;
        // Only a winning spin is nudged, so the lines are worked out here, from a cleared award,
        // before the drum moves.
        awardResult.Reset();
        CreatNormal();
        var (above, below) = (Multiplier(Middle - 1), Multiplier(Middle + 1));
        if (awardResult.awardPayLineInfo.Count == 0 || above + below == 0) return;
        // With 2 above and 5 below, better is 1: a draw of 1 moves by 1 and stores −1, any other
        // draw moves by −1 and stores 1. Equal neighbours count as better upwards, −1.
        var better = above < below ? 1 : -1;
        var move = (above > 0 && below > 0 ? FreespinStrip1 : FreespinStrip2).GetAndCreateOne() == 1 ? better : -better;
        offsets.Add(-move);
        resultData.RandomStrips.MoveReelResult(Dial, move);
        awardProcess.PushDisplay(resultData.GetCurrentSymbols());
    }

    public override void ReCheckAward()
    {
        // An empty or plain middle gives 0 and leaves the awards as they are.
        if (Multiplier(Middle) is not (> 0 and var times)) return;
        foreach (var line in awardResult.awardPayLineInfo)
        {
            // Other types hold a count in v, such as the number of added spins, which must not be
            // multiplied. A coin line of 5 under a multiplier of 3 becomes 15.
            if (line.awardType != AwardPayLine.AwardType.Coins) continue;
            ChangeAward(line, line.v * times);
            line.symbolIndexs.Add(new(Dial, Middle));
            line.awardPlayAnimationIds.Add(AnimationState.WinHighCoins);
        }
    }

    public override void CheckWinBonus()
    {
        if (!machineGameState.currentIsFreespin && At(Middle) is { isBonus: true })
            AddDialAward(-3, AwardPayLine.AwardType.Bonusgame, 1);
        base.CheckWinBonus();
    }

    public override void CheckHitFreespin()
    {
        // Set on each call, so no earlier count lingers; an empty middle, a symbol without the
        // value and an ordinary spin all give 0.
        freespinCount = machineGameState.currentIsFreespin ? At(Middle)?.getIntValue("FreespinCount", 0) ?? 0 : 0;
        if (freespinCount > 0) AddDialAward(-1, AwardPayLine.AwardType.Freespin, freespinCount);
        base.CheckHitFreespin();
    }

    /// <summary>Wilds light up as they land, and so does whatever stops in the dial's middle.</summary>
    public override void CreateSmartEffect()
    {
        base.CreateSmartEffect();
        var landed = awardProcess.getFirstDisplaySymbols();
        // Counts drums, not wilds: with wilds on drums 0 and 2 only, these get sound indexes 0 and
        // 1.
        var moons = 0;
        for (var reel = 0; reel <= Dial; reel++)
        {
            var shown = smartSoundGroup.smartEffectResult.getReelResult(reel);
            for (var row = Middle - 1; row <= Middle + 1; row++)
                if (reel == Dial ? row == Middle && landed[reel][row] >= 0 : landed[reel][row] == Wild)
                    shown.symbolDisplayIndex.Add(row);
            // Each further moon sounds higher; the dial has sounds of its own.
            if (reel != Dial && shown.symbolDisplayIndex.Count > 0) shown.soundIndex = moons++;
        }
    }

    void AddDialAward(int lineIndex, AwardPayLine.AwardType type, int value)
    {
        var award = NewAward(lineIndex);
        (award.awardType, award.n, award.v, award.machineData) = (type, $"{type}", value, DataSwitch.NormalMachineData);
        award.symbolIndexs.Add(new(Dial, Middle));
        awardResult.AddAwardPayLine(award, machineSubConfig.lineAnimationTag, this);
    }

    /// <summary>
    /// A negative symbol is an empty cell and gives null.
    /// </summary>
    ItemManager.ItemInfo? At(int row) =>
        resultData.RandomStrips.GetResultValue(Dial, row) is >= 0 and var symbol
            ? itemManager.getSymbolInfo(symbol) : null;

    /// <summary>
    /// The cast drops any fraction, and 0 means that the cell does not multiply, whether empty or
    /// not.
    /// </summary>
    int Multiplier(int row) =>
        At(row) is { } symbol && symbol.getBoolValue("IsMutipler", false) ? (int)symbol.Mutipler : 0;
}
