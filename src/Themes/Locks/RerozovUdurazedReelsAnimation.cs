/*
 * Keeps the frames in step with the counters of the present bet. At reel start the frames count
 * down by themselves, while _shown still holds the numbers from before the spin. Once the reels
 * have stopped, PlayPostRunBeforeAnimation gives each frame the new counter, the old one and the
 * charging symbol, then switches panel and music if holding has begun or ended.
 */
namespace Themes.Locks;

/// <summary>Keeps the counters above the reels true, and has music of its own while reels are held.</summary>
public class RerozovUdurazedReelsAnimation : HeldReelsAnimation
{
    const string Music = "LockBGM";

    public List<RerozovUdurazedFrame> mFrames = [];
    public Node? mWinBG, mLockPanel;

    /// <summary>
    /// Each reel's counter before the running spin. With 1 shown, the frame runs down to 0; a
    /// charge of 2 then makes 2, and the 1 kept here selects "add" instead of "in".
    /// </summary>
    readonly int[] _shown = new int[3];
    bool _holding;

    RerozovUdurazedMachineData Rules => (RerozovUdurazedMachineData)Data;

    public override void OnInit() => OnInitFrame();

    public override void OnBetChanged()
    {
        if (machineController?.dataSwitch != null) OnInitFrame();
    }

    public void OnInitFrame()
    {
        foreach (var (reel, frame) in mFrames.Index()) frame.SetBonusText(_shown[reel] = Counter(reel));
    }

    public void OnReelStartRun() => mFrames.ForEach(static frame => frame.OnReelStartRun());

    public override void PlayWinLights(string trigger) => MonoFun.SetSceneObject_Active(mWinBG, trigger != "normal");

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        base.PlayAnticipationAnimation(reelIndex);
        mFrames.ElementAtOrDefault(reelIndex)?.PlayAnticipation();
    }

    public override void PlayPostRunBeforeAnimation() => postRunAnimationAction.Step(
        Rules.bonus.Values.Any(rows => rows.Count > 0) ? 0.4f : 0, () =>
    {
        foreach (var (reel, frame) in mFrames.Index())
        {
            var charger = Rules.bonus[reel] is [var row, ..]
                ? machineController.Reels[reel].positionMap.GetValueOrDefault(row) : null;
            frame.PlayFrameAnimation(Counter(reel), _shown[reel], charger);
            _shown[reel] = Counter(reel);
        }
        FrameHeld();
        // The left side is read before the assignment on the right, so the old state is compared
        // with the new, and music that already plays isn't started again.
        if (_holding == (_holding = Data.awardProcess.ntlv.Count > 0)) return;
        MonoFun.SetSceneObject_Active(mLockPanel, _holding);
        if (_holding) SlotController.Current?.PlayOtherGameMusic(Music);
        else SlotController.Current?.PlayBaseGameMusic(Music);
    });

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex,
            last.symbolValue < 5 ? "WildSmartSound" : "BonusSmartSound");

    int Counter(int reel) => Rules.GetReelCounterData().GetValueOrDefault($"{reel}");
}
