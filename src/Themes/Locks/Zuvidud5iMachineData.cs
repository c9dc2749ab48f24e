using System.Runtime.CompilerServices;

namespace Themes.Locks;

/// <summary>
/// Penguin Slalom: marked symbols slide towards the middle; reels with a lock symbol are held while the respins win.
/// </summary>
public class Zuvidud5iMachineData(MachineConfig machineConfig, string dataName)
    : WinRespinMachineData(machineConfig, dataName)
{
    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<Zuvidud5iMachineData>(DataSwitch.ClassPrefix);

    public const string IsFeature = "IsFeature";

    public override IEnumerable<MachineFeature> Features => [new("slide", () => awardProcess.moves.Count > 0)];

    public virtual void CheckMove()
    {
        var marks = GetPositionByTag(IsFeature, getAll: true);
        this.Move(reel => marks[reel] is [var row, ..] ? Math.Sign(row - DrumRules.Middle) : 0);
    }

    public override void CheckNewLock()
    {
        awardProcess.moves.Clear();
        CheckMove();
        this.ApplyMoves();
        Hold(GetLockSymbols());
    }

    /// <summary>What is held is what shows after the slide.</summary>
    public override void GetNextLockVaules()
    {
        var grid = resultData.GetCurrentSymbols();
        awardProcess.ntlv = awardProcess.ntl.Keys.ToDictionary(static reel => reel,
            reel => grid[Utilities.CastValueInt(reel)].Index()
                .ToDictionary(static cell => $"{cell.Index}", static cell => cell.Item));
    }
}
