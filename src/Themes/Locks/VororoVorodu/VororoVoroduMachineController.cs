/*
 * Runs a spin in which frozen reels swing through steps prepared by the machine data. StartReel
 * gives such a reel its own rolling state and counts it in MoveRepateCount; when its last swing
 * ends it goes to _landed, from where Update finishes it once the server has answered. Until the
 * count is back at 0 the machine counts as running, and then the tense effect passes to the next
 * reel still turning. On snow spins the other path leads there, through the end of the snow in
 * ReelsStartRun.
 */
namespace Themes.Locks.VororoVorodu;

/// <summary>Frozen reels swing while the others run on; so does everything while it snows.</summary>
public sealed class VororoVoroduMachineController : MachineController
{
    const int Crystal = 16, Lines = 5;
    const float SwingSpeed = 1.3f, SnowTime = 3;

    public Node? mSnow, mSpinLight;

    /// <summary>By reel: darkens one that stands while the last is tense.</summary>
    public ReelMarks mAnticipationMask = null!;

    /// <summary>By reel: plays "respin" while it swings and "blink" as it lands.</summary>
    public ReelMarks mMoveLights = null!;

    /// <summary>
    /// Reels whose last swing is over but which Update has yet to mark as stopped.
    /// </summary>
    readonly List<BaseReel> _landed = [];
    /// <summary>
    /// Goes up in StartReel and down in Update, once for each swinging reel, however many swings it
    /// makes.
    /// </summary>
    int MoveRepateCount;

    VororoVoroduMachineData Data => (VororoVoroduMachineData)machineData;

    bool Swings(BaseReel reel) => Data.Swings.Exists(swing => swing.Reel == reel.IndexOfDisplay);

    /// <summary>Those that swing stop first.</summary>
    public override void CreateRunningSequence()
    {
        base.CreateRunningSequence();
        reelRunningSequence.InsertRange(0, Reels.FindAll(Swings));
    }

    public override void ReelsStartRun()
    {
        MonoFun.SetSceneObject_Active(mSpinLight, true);
        MonoFun.FindAnimatorSetTrigger(mSpinLight, "", "play");
        base.ReelsStartRun();
        if (!Data.IsPlaySnow()) return;
        AudioEntity.Instance.PlayEffect("snow");
        MonoFun.SetSceneObject_Active(mSnow, true);
        HoldReels(SnowTime, () =>
        {
            Fade.Out(mSnow);
            PlayAnticipationAnimation();
        });
    }

    public override void StartReel(BaseReel reel)
    {
        if (!Swings(reel))
        {
            base.StartReel(reel);
            return;
        }
        // Swings(reel) held, so there is at least one entry for swings[0] and steps[^1] below.
        // FindAll keeps the order in which the swings were recorded.
        var swings = Data.Swings.FindAll(swing => swing.Reel == reel.IndexOfDisplay);
        // The reel becomes its ring: as the first swing ends, turned back by that swing.
        var ring = Process.dp[swings[0].Grid][reel.IndexOfDisplay];
        // A swing from place 10 to place 2 has Move 8, so row 0 starts with ring[8]; one from 2 to
        // 10 has Move -8 and starts with ring[5], as Wrap counts modulo 13.
        foreach (var (row, cell) in reel.positionMap)
            cell.symbolValue = ring[VororoVoroduMachineData.Wrap(row + swings[0].Move)];
        // The sign of Move gives the direction and its size the distance, so Move 8 rolls 8
        // symbols in reverse; processIndex names the grid that shows the end of the swing.
        var steps = swings.ConvertAll(swing => new RollMoveRepeat.StepInfo
        {
            isReverse = swing.Move > 0, moveSymbolNumber = Math.Abs(swing.Move),
            v = SwingSpeed, processIndex = swing.Grid,
        });
        // Set on the last step alone, so a reel with several swings is queued once.
        steps[^1].onEnd = () => _landed.Add(reel);
        reel.isStop = false;
        MoveRepateCount++;
        mMoveLights.Play(reel.IndexOfDisplay, 0, "respin");
        AudioEntity.Instance.PlayEffect("respinMove2");
        reel.reelStateManager.currentState = new RollMoveRepeat(reel.reelStateManager, steps);
    }

    // A swing counts as over only with the server's answer, for which no other reel may be waiting.
    protected override void Update()
    {
        base.Update();
        if (_landed is not [var reel, ..] || machineGameState.spinConnecting) return;
        // One reel is finished in a frame; others in the queue wait for the next Update.
        _landed.RemoveAt(0);
        mMoveLights.Play(reel.IndexOfDisplay, 0, "SmartEffect");
        AudioEntity.Instance.PlayEffect("respinMoveEnd");
        reel.isStop = true;
        if (--MoveRepateCount == 0)
        {
            AudioManager.Instance.StopEffectAudio("respinMove2");
            PlayAnticipationAnimation();
        }
        if (reel.IsEndReel) AudioEntity.Instance.StopReelSpinEffect();
        CheckState();
    }

    public override bool RuningForExtraReason() => MoveRepateCount > 0 || base.RuningForExtraReason();

    /// <summary>
    /// Takes the first reel in stopping order that still runs, and does nothing if none does.
    /// </summary>
    void PlayAnticipationAnimation() => reelRunningSequence.Find(ReelRuns)?.PlayAnticipationAnimation();

    /// <summary>
    /// While it snows any running reel is tense. Otherwise it must be the end reel, with two of the
    /// other reels matching on a line.
    /// </summary>
    public override bool NeedPlayAnticipationEffect(int IndexOfDisplay) => ReelRuns(Reels[IndexOfDisplay])
        && (Data.IsPlaySnow() || Reels[IndexOfDisplay].IsEndReel && IsWildAndS01(r => r != IndexOfDisplay).Any());

    /// <summary>The lines on which at least two of these reels show a wild or the crystal.</summary>
    public IEnumerable<PayLine> IsWildAndS01(Func<int, bool> counts) => Enumerable.Range(0, Lines)
        .Select(Data.lineTable.GetPayLineAtIndex).OfType<PayLine>()
        .Where(line => Enumerable.Range(0, Reels.Count).Count(reel => counts(reel) && IsDear(reel, line)) > 1);

    bool IsDear(int reel, PayLine line) =>
        Data.resultData.RandomStrips.GetResultValue(reel, line.RowNumberAt(reel)) is var symbol
        && (symbol == Crystal || Data.itemManager.HasTag(symbol, ItemManager.IS_WILD));

    public override void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        if (Data.IsPlaySnow()) return;
        foreach (var line in IsWildAndS01(reel => reel != anticipationReelIndex))
            foreach (var reel in Reels.Where(reel => reel.isStop))
            {
                mAnticipationMask.Show(reel.IndexOfDisplay, 0, true);
                reel.positionMap.GetValueOrDefault(line.RowNumberAt(reel.IndexOfDisplay))
                    ?.PlayAnimation(AnimationState.BonusAnimation);
            }
    }

    public override void OnAllReelsStop()
    {
        // The symbol animations and masks begun by OnAnticipationAnimationPlay are cleared before
        // the base class handles the stop.
        reelsAnimation.StopAllSymbolAnimation();
        mAnticipationMask.HideAll();
        base.OnAllReelsStop();
    }
}
