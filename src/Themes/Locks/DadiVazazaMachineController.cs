/*
 * Sets the pace and the tension of the reels. ReelsStartRun notes the running reels in
 * respinReelIndex, and NeedPlayAnticipationEffect answers from that list during a respin, so it is
 * filled before StartReels. Other spins leave it empty and follow the base.
 */
namespace Themes.Locks;

/// <summary>In a respin the reels without a coin run slowly, and each stops tense.</summary>
public sealed class DadiVazazaMachineController : MachineController
{
    readonly List<int> respinReelIndex = [];

    bool Respin => machineGameState.currentIsRespin;

    public override void ReelsStartRun()
    {
        if (!machineGameState.currentIsFreespin) PlayStartSounds();
        CreateRunningSequence();
        respinReelIndex.Clear();
        // Must follow CreateRunningSequence, which settles the reels that run.
        if (Respin) respinReelIndex.AddRange(reelRunningSequence.Select(reel => reel.IndexOfDisplay));
        (gameConfigs.runningStateV, gameConfigs.anticipationStopV, gameConfigs.anticipationStopA) = Respin
            ? (5, 1, 2) : (10, 10, 20);
        StartReels();
        if (respinReelIndex.Count == 0) return;
        foreach (var reel in respinReelIndex)
            (reelsAnimation as DadiVazazaReelsAnimation)?.mRespins?.Show(reel, 0, true);
        // Only the first reel is started here, though every running one is lit above.
        reelRunningSequence[0].PlayAnticipationAnimation();
    }

    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        Respin ? respinReelIndex.Contains(IndexOfDisplay) : base.NeedPlayAnticipationEffect(IndexOfDisplay);

    /// <summary>In a respin held coins move on either side of the reel.</summary>
    public override void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        base.OnAnticipationAnimationPlay(anticipationReelIndex);
        if (Respin) PlayHeld(AnimationState.BonusAnimation);
    }

    public void PlayHeld(AnimationState animation)
    {
        // lockPosition has reels as text keys, while the symbol lookup takes numbers, so the keys
        // are converted first.
        foreach (var cell in GetSymbolByIndexDict(
            machineData.lockPosition.ToDictionary(r => LinkPostGameAward.Number(r.Key), r => r.Value)))
            cell.PlayAnimation(animation);
    }

    /// <summary>
    /// The base is asked with false whatever the caller passes. With true, lines whose jackpot has
    /// no element in the room are then dropped; with false all stay.
    /// </summary>
    public override List<AwardLineElement> JackpotAwards(bool openJackpotDialog) =>
        base.JackpotAwards(false)
            .FindAll(line => !openJackpotDialog || dataSwitch.jackpotRoom.GetJackpotElement(line.jackpotIndex) != null);
}
