using System.Runtime.CompilerServices;

namespace Themes.Locks.VororoVorodu;

/// <summary>
/// Rimefox Trail: a frozen fox freezes its reel, which from then on swings on a ring of its own and lands on it.
/// Respins go on while they win or freeze another reel.
/// </summary>
public sealed class VororoVoroduMachineData(MachineConfig machineConfig, string dataName)
    : MachineData(machineConfig, dataName)
{
    public const string IsRespinTag = "IsRespin";
    public const int MidElementIndex = 6, MidElementLength = 13;

    /// <summary>Symbols 5 to 7 are frozen, and have the rings named after symbols 0 to 2.</summary>
    const int FirstFrozen = 5, Kinds = 3, upIndex = 2, downIndex = 10;

    /// <summary>The further swings of the first, second and third frozen reel.</summary>
    static readonly int[] mRespinCountList = [1, 3, 5];

    /// <summary>The reels that this spin has frozen, and those that were frozen before it.</summary>
    public readonly List<int> mLockReelsIndex = [], mExcludeResultReelIndexes = [];

    /// <summary>Every swing of this spin: by how many rows, and which grid shows its end.</summary>
    public readonly List<(int Reel, int Move, int Grid)> Swings = [];

    public override IEnumerable<MachineFeature> Features =>
        [new("snow", IsPlaySnow), new("two frozen reels", () => mExcludeResultReelIndexes.Count > 1)];

    public bool IsPlaySnow() => (!machineGameState.currentIsRespin || mLockReelsIndex.Count > 0)
        && resultData.currentSelectResult.stripName is "DefaultStrip2" or "DefaultStrip3" or "DefaultStrip4"
            or "DefaultStrip5" or "DefaultStrip6" or "DefaultStrip7";

    public override void CreateRawResult()
    {
        Swings.Clear();
        if (machineGameState.currentIsRespin) mExcludeResultReelIndexes.AddRange(mLockReelsIndex);
        else mExcludeResultReelIndexes.Clear();
        mExcludeResultReelIndexes.Sort();
        mLockReelsIndex.Clear();
        resultData.RandomStrips.ExcludeResultReelIndexes = mExcludeResultReelIndexes;
        base.CreateRawResult();
        foreach (var (order, reel) in mExcludeResultReelIndexes.Index()) Swing(reel, mRespinCountList[order]);
        for (var reel = 0; reel < resultData.RandomStrips.Count; reel++)
            if (!mExcludeResultReelIndexes.Contains(reel)
                && (Freezes(reel, -1) || Freezes(reel, 0) || Freezes(reel, 1)))
                mLockReelsIndex.Add(reel);
    }

    int Shown(int reel, int fromMiddle) => resultData.RandomStrips.GetResultValue(reel, MidElementIndex + fromMiddle);
    bool Freezes(int reel, int fromMiddle) => itemManager.HasTag(Shown(reel, fromMiddle), IsRespinTag);

    void Swing(int reel, int further)
    {
        var window = resultData.RandomStrips.GetStripResults(reel)!;
        var frozen = Enumerable.Range(FirstFrozen, Kinds).FirstOrDefault(window.Contains, -1);
        if (frozen < 0) return;
        var table = $"Int{itemManager.getSymbolInfo(frozen - FirstFrozen)!.name.ToUpperInvariant()}Stack";
        if (machineConfig.extroInfos.GetRandomStripInt(table) is not { } ring) return;
        // The frozen symbol tells where the ring stands: a blank in the middle row could be any of its blanks.
        var row = Enumerable.Range(0, window.Count).Where(r => window[r] == frozen)
            .MinBy(r => Math.Abs(r - MidElementIndex));
        var at = Wrap(ring.GetIndex(frozen) + MidElementIndex - row);
        var down = Freezes(reel, 1) && (!Freezes(reel, -1) || Shown(reel, 1) <= Shown(reel, -1));
        if (at == (down ? downIndex : upIndex)) return;
        for (var swing = 0; swing <= further; swing++, down = !down)
            at = Push(ring, reel, at, down ? downIndex : upIndex);
        ring.GetAndCreateOne();
        Push(ring, reel, at, ring.resultStartAtReel);
    }

    int Push(RandomStrip<int> randomStrip, int rIndex, int middleIndex, int nextIndex)
    {
        if (middleIndex == nextIndex) return nextIndex;
        resultData.RandomStrips.ForceChangeOneReelResult(rIndex,
            [.. Enumerable.Range(nextIndex - MidElementIndex, MidElementLength)
                .Select(i => randomStrip.GetValue(Wrap(i)))]);
        Swings.Add((rIndex, middleIndex - nextIndex, awardProcess.PushDisplay(resultData.GetCurrentSymbols())));
        return nextIndex;
    }

    public static int Wrap(int place) => (place % MidElementLength + MidElementLength) % MidElementLength;

    public override void ReCheckAward() => MultiplyAllWildLines();
    public override bool CustomFeature() => mLockReelsIndex.Count > 0;

    public override void CheckRespin() => awardProcess.trs =
        mLockReelsIndex.Count > 0 || mExcludeResultReelIndexes.Count > 0 && machineGameState.onceSpinWinCoins > 0;

    public override void ChangeStateInfo() =>
        awardProcess.fh = machineGameState.currentIsRespin ? awardProcess.trs ? 1 : 2 : awardProcess.trs ? 0 : -1;

    public override void ClearOnRecrate() => mLockReelsIndex.Clear();

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VororoVoroduMachineData>(DataSwitch.ClassPrefix);
}
