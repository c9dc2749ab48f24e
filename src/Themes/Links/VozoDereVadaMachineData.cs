using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>
/// Seal's Big Top: a collector holds its reel until balls come, and pays their sum times its multiplier.
/// </summary>
public sealed class VozoDereVadaMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public const string BallScore = "BallScore", Mscore = "Mscore";

    /// <summary>The collector that counts; -1 for none.</summary>
    public int reelIndexCollectBall { get; private set; } = -1;
    public int indexCollectBall { get; private set; } = -1;

    /// <summary>The rows of the balls that it has collected, by reel.</summary>
    public Dictionary<int, List<int>> scoreballs { get; private set; } = [];

    public override IEnumerable<MachineFeature> Features =>
        [new("collect", () => scoreballs.Values.Any(rows => rows.Count > 0))];

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<VozoDereVadaMachineData>(DataSwitch.ClassPrefix);

    public override void CheckRespin() => awardProcess.trs = awardProcess.ntlv.Count > 0;

    public override bool AllIsLocked() => GetSymbolNumberByTag(BallScore) > 0 || base.AllIsLocked();

    public override void ReCheckAward()
    {
        (scoreballs, reelIndexCollectBall, indexCollectBall) = ([], -1, -1);
        if (GetPositionByTag(ItemManager.IsLock, true)
            .FirstOrDefault(reel => reel.Value.Count > 0) is not (var first, [var row, ..]))
            return;
        (reelIndexCollectBall, indexCollectBall) = (first, row);
        awardResult.awardPayLineInfo.RemoveAll(line => line.IsFreespinAward());
        scoreballs = GetPositionByTag(BallScore, true);
        var sum = scoreballs.Sum(reel =>
            reel.Value.Sum(at => GetResultSymbolInfo(reel.Key, at)!.getFloatValue(ItemManager.TB, 0)));
        if (sum > 0)
            awardResult.AddAwardPayLine(sum * GetResultSymbolInfo(first, row)!.getFloatValue(Mscore, 0), "Box", first,
                row);
    }

    /// <summary>Beside a seal three tents win nothing, so no reel keeps the player waiting for the third.</summary>
    public override void CreateSmartEffect()
    {
        base.CreateSmartEffect();
        if (reelIndexCollectBall >= 0) smartSoundGroup.smartEffectResult.Clear();
    }
}
