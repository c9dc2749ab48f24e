using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Padlock Plaza: a wild holds its reel through the paid spins that follow, until two of them have won nothing.
/// </summary>
public class Vuvir100IMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Vuvir100IMachineData>(DataSwitch.ClassPrefix);

    const int Lives = 2;

    /// <summary>By held reel: the losing spins that it still outlasts.</summary>
    public readonly Dictionary<int, int> respinReelCount = [];

    /// <summary>This spin was played with held reels, and they stay.</summary>
    public bool isRespin { get; private set; }

    public override IEnumerable<MachineFeature> Features => [new("held wilds", () => lockPosition.Count > 0)];

    public override Dictionary<int, List<int>> GetLockSymbols() => GetPositionByTag(ItemManager.IS_WILD);

    public override void DealLock() { }

    public override void CheckRespin()
    {
        var process = awardProcess;
        if (AllIsLocked())
        {
            (process.ntl, process.nwl, process.fh, process.lfht) = ([], [], 2, -1);
            respinReelCount.Clear();
        }
        else
        {
            foreach (var (reel, _) in respinReelCount.Where(static held => held.Value == 0).ToArray())
                respinReelCount.Remove(reel);
            var before = respinReelCount.Keys.ToArray();
            foreach (var reel in before)
                if (process.lwb == 0 && --respinReelCount[reel] == 0) process.ntl.Remove($"{reel}");
            foreach (var reel in process.nwl.Keys) respinReelCount[Utilities.CastValueInt(reel)] = Lives;
            isRespin = Array.Exists(before, reel => respinReelCount[reel] > 0);
        }
        GetNextLockVaules();
    }

    protected override long Measured(IMachineMedalSubTask task) =>
        task is { taskType: "WinInFeature", subType: "Respin" } && isRespin
        ? (long)machineGameState.onceSpinWinCoins : base.Measured(task);
}
