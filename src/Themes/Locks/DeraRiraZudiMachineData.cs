using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Frog Chorus: a second held reel brings no further respin where the two lock symbols share no line.
/// </summary>
public class DeraRiraZudiMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<DeraRiraZudiMachineData>(DataSwitch.ClassPrefix);

    const int No = -100;

    /// <summary>The rows of the two symbols, by reel.</summary>
    static readonly int[][] exclude = [[2, 3, No], [2, 1, No], [2, No, 3], [2, No, 1], [3, No, 2], [1, No, 2],
        [No, 3, 2], [No, 1, 2]];

    public override void DealLock()
    {
        var held = awardProcess.ntl;
        // Two that come at once begin the respins like one alone.
        if (!awardProcess.RespinsBegin && held.Count == 2 && Array.Exists(exclude,
            rows => held.All(reel => reel.Value.Contains(rows[Utilities.CastValueInt(reel.Key)]))))
            awardProcess.nwl.Clear();
        base.DealLock();
    }
}
