/*
 * Replays the spin light at each start and tells the last reel's panel whether to swing. AllMove
 * needs a first move other than 0 on every reel.
 */
namespace Themes.Progress.RivarodIduzad;

/// <summary>When all three reels will move, the last one runs tense.</summary>
public sealed class RivarodIduzadMachineController : MachineController
{
    public const int AnticipationIndex = RivarodIduzadMachineData.LastReel;

    public UIManifest fxUIManifest = null!;

    public bool GetNeedAnticipation(int indexOfDisplay) =>
        indexOfDisplay == AnticipationIndex && ((RivarodIduzadMachineData)machineData).AllMove;

    public override void ReelsStartRun()
    {
        base.ReelsStartRun();
        fxUIManifest.GetUIElement("SpinLight").Replay();
    }
}
