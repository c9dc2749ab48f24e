using Game.Audio;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>
/// The machine of <see cref="RespinMachineData"/>: in a respin its outer reels start one after the other. It needs a
/// <see cref="RespinExtraAnimation"/> beside it, and a <see cref="RespinReel"/> as its "reelPanel".
/// </summary>
public class RespinReelManager : MachineController
{
    public const string RESPIN_RUN_ANIMATION = "respinRunAnimation", RESPIN_CHANGE_ANIMATION = "respinChangeAnimation",
        RESPIN_REEL_RUN_ANIMATION = "respinReelRunAnimation";

    const float Pause = 1.2f;

    public RespinMachineData respinMachineData => (RespinMachineData)machineData;
    public RespinExtraAnimation Extra => (RespinExtraAnimation)reelsAnimation;

    public override void ReelsStartRun()
    {
        // Also after nudges that brought no respin: later wins must have their dialogs.
        Extra.nowIsRespin = false;
        CreateRunningSequence();
        Extra.SetAnimation("spin");
        if (!machineGameState.currentIsRespin || reelRunningSequence is not [var first, var second])
        {
            PlayEffect();
            StartReels();
            return;
        }
        Extra.EnterRespin();
        this.After(Pause, () =>
        {
            PlayEffect();
            Start(first, "reel1");
            second.OnWaitting();
            this.After(Pause, () => Start(second, "reel2"));
        });

        void Start(BaseReel reel, string background)
        {
            AudioEntity.Instance.PlayRespin2Effect();
            StartReel(reel);
            Extra.SetAnimationBG(background);
        }
    }

    public override void OnAllReelsStop()
    {
        if (machineGameState.currentIsRespin)
        {
            Stage.Bus.Send(RESPIN_REEL_RUN_ANIMATION, false);
            Extra.SetAnimationBG("hide");
        }
        // First, since the next respin may begin inside the base's step.
        Extra.SetAnimation("idle");
        base.OnAllReelsStop();
    }

    public override bool ShowBigWin() => !Extra.nowIsRespin && machineGameState.isBigwin;

    public void PlayEffect() => PlayStartSounds();
    public void StopSpinButton(SpinButtonState spinButtonState) => Stage.Bus.Send("StopSpinButton", spinButtonState);

    /// <summary>The middle reel shows the current grid.</summary>
    public void RefreshReelElements()
    {
        var column = Process.getCurrentDisplaySymbols()![RespinMachineData.Middle];
        foreach (var (row, cell) in Reels[RespinMachineData.Middle].positionMap)
            if (row < column.Count) cell.symbolValue = column[row];
    }

    /// <summary>For a clip: only respin symbols stay on the middle reel.</summary>
    public void SetNormalSymbolBlank()
    {
        foreach (var cell in Reels[RespinMachineData.Middle].Elements)
            if (!machineData.itemManager.HasTag(cell.symbolValue, RespinMachineData.IsRespin)) cell.symbolValue = -1;
    }
}
