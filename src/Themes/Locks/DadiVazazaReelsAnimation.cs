namespace Themes.Locks;

/// <summary>The ground shakes before a respin, and new coins fly into the meter.</summary>
public sealed class DadiVazazaReelsAnimation : RespinReelsAnimation
{
    // The shake, in radians: a second's, until the held coins move, and until its end. Then how far, in heights of a
    // reel.
    const float ShakeSpeed = 90, CoinsMove = 120, ShakeEnd = 80 * MathF.PI, shakeDistance = 0.025f;

    public CommonBezierPathFly? mCommonBezierPathFly;
    public DadiVazazaBonusUnlockPanel? mBonusUnlockPanel;

    /// <summary>Plays "play" before a respin.</summary>
    public Engine.Animation.Animator? mRespinAni;

    /// <summary>Light up the reels that run in a respin.</summary>
    public ReelMarks? mRespins;

    public float amplitudeCoefficient = 1;

    double shakeStartTime;
    bool IsPlayShake, OnShake;

    DadiVazazaMachineData Data => (DadiVazazaMachineData)machineController.machineData;

    public override void OnInit() => OnDadiVazazaStatus();
    public void OnDadiVazazaStatus() => mBonusUnlockPanel?.Show(Data.mBonusCount, atOnce: true);

    protected override void PlayFirstRespinAnimation(OnPreRunProcess process)
    {
        mRespinAni?.Trigger("play");
        AudioEntity.Instance.PlayEffect("respinIn");
        (IsPlayShake, OnShake, shakeStartTime) = (true, false, Stage.Clock.Time);
        this.After(1.5, () => base.PlayFirstRespinAnimation(process));
    }

    protected override void Update()
    {
        base.Update();
        if (IsPlayShake) ReelRunShake();
    }

    void ReelRunShake()
    {
        var angle = (float)(Stage.Clock.Time - shakeStartTime) * ShakeSpeed;
        IsPlayShake = angle <= ShakeEnd && machineController.State == GameState.PRERUNNING;
        if (angle > CoinsMove && !OnShake)
        {
            OnShake = true;
            ((DadiVazazaMachineController)machineController).PlayHeld(AnimationState.Respin);
        }
        var offset = IsPlayShake ? MathF.Sin(angle) * shakeDistance * amplitudeCoefficient : 0;
        foreach (var reel in machineController.Reels.Cast<RollReelPanel>())
            foreach (var cell in reel.Elements)
            {
                reel.GetCurrentElementPos(cell);
                reel.ChangePositionOnly(cell, offset);
            }
    }

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        base.PlayAnticipationAnimation(reelIndex);
        if (State.currentIsRespin) ShowAnticipation(reelIndex, false);
    }

    public override void PlayAnticipationAnimationSlowEffect(int reelIndex) =>
        MonoFun.FindAnimatorSetTrigger(mRespins?.At(reelIndex), "", "slow");

    public override void StopAnticipationAnimation(int reelIndex)
    {
        mRespins?.Show(reelIndex, 0, false);
        if (!State.currentIsRespin) base.StopAnticipationAnimation(reelIndex);
        else if (machineController.Reels[reelIndex].IsEndReel)
        {
            StopAllSymbolAnimation();
            Relax();
        }
    }

    /// <summary>The win doesn't wait for the flights.</summary>
    public override void PlayPostRunBeforeAnimation()
    {
        if (mCommonBezierPathFly is not { } flight || !Data.Collects) return;
        // The next spin may be drawn before they land, and a full meter is empty again already.
        var count = Data.awardProcess.wb ? DadiVazazaMachineData.mMaxBonusCount : Data.mBonusCount;
        var sounds = AudioEntity.Instance;
        sounds.PlayEffect("fly");
        foreach (var cell in machineController.GetSymbolByIndexDict(Data.bonus))
        {
            flight.mFlyStartPos = cell.Node;
            cell.PlayAnimation(AnimationState.Emission);
            flight.DoBezierFly(() =>
            {
                if (!this.Exists()) return;
                mBonusUnlockPanel?.PlayAnimation("play");
                mBonusUnlockPanel?.Show(count, atOnce: false);
                AudioManager.Instance.StopEffectAudio("fly");
                sounds.PlayEffect("fly2");
            });
        }
    }
}
