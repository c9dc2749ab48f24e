using System.Runtime.CompilerServices;

namespace Themes.Nudges;

/// <summary>
/// Bellhop Bounce: a symbol marked "Up" or "Down" rides through the window, a free step at a time, and every step pays.
/// </summary>
public class RuzedodEzerMachineData(MachineConfig machineConfig, string dataName)
    : ZurozEzodidaMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static new void Register() => TypeUtil.Register<RuzedodEzerMachineData>(DataSwitch.ClassPrefix);

    /// <summary>By reel: the step that the next spin takes instead of a draw.</summary>
    readonly int[] direct = new int[3];

    bool Rides => Array.Exists(direct, static step => step != 0);

    public override void CreateRawResult()
    {
        base.CreateRawResult();
        awardProcess.moves.Clear();
        if (Rides) awardProcess.moves.AddRange(direct);
        this.ApplyMoves();
        for (var reel = 0; reel < direct.Length; reel++)
            direct[reel] = this.Has(reel, 1, "Up") || this.Has(reel, 2, "Up") ? -1
                : this.Has(reel, 3, "Down") || this.Has(reel, 2, "Down") ? 1 : 0;
    }

    public override void ClearOnRecrate() => Array.Clear(direct);

    public override void ChangeStateInfo() => awardProcess.fh = this.RespinPhase();

    public override void CheckRespin() => awardProcess.trs = Rides;

    public override void DealLastData() => resultData.RandomStrips.ExcludeResultReelIndexes = Rides ? [0, 1, 2] : null;
}
