using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public partial class MachineController
{
    bool _starting, _nothingRuns;

    /// <summary>Starts a spin; refused unless the last one's reels stand.</summary>
    public virtual bool StartRun() => Start(draw: true);

    /// <summary>The same for a result that is there already.</summary>
    public bool StartWithoutCreateData() => Start(draw: false);

    bool Start(bool draw)
    {
        if (Destroyed || State != GameState.READY) return false;
        State = GameState.PRERUNNING;
        ReturnFormFreeSpin = IsTeased = dontDelayEnterFeatureGame = false;
        machineGameState.DropNext();
        reelsAnimation.Stop();
        if (InFreatrueAndTriger()) featureGame!.OnSpinStart();
        if (draw)
        {
            OnSpinStartBeforeCreateData();
            CreateData();
            CreateOneSpinMachineData();
        }
        _starting = true;
        _nothingRuns = false;
        OnStart?.Invoke();
        InitStartState();
        RunGame();
        _starting = false;
        Process.SetAfterCreateData(true);
        CheckHeld();
        return true;
    }

    public StallWatch Stalls => field ??= new StallWatch(this);

    protected override void Update()
    {
        CheckHeld();
        Stalls.Update();
    }

    // Where every reel is held, the spin ends with the server's answer, as it does elsewhere.
    void CheckHeld()
    {
        if (!_nothingRuns || _starting || machineGameState.spinConnecting) return;
        _nothingRuns = false;
        CheckState();
    }

    /// <summary>The statistics that go with the spin's report.</summary>
    public virtual bool CreateOneSpinMachineData()
    {
        machineData.CreateOneSpinMachineData();
        machineData.AddOneSpinMachineData();
        return true;
    }

    public virtual void OnSpinStartBeforeCreateData() { }

    /// <summary>Draws the result into the spin's state.</summary>
    public virtual void CreateData()
    {
        var state = machineGameState;
        state.ResetOnSpinStart(Process.trs);
        dataSwitch.jackpotRoom.OnSpin();
        onJackpotProcess?.OnSpinStart();
        if (state.currentIsFreespin) freespinGame?.OnSpinStart();
        machineData.CreateData();
        if (freespinGame == null) return;
        if (state.currentIsFreespin)
        {
            freespinGame.OnCreateDataAfter();
            freespinGame.awardInfo.v += state.onceSpinWinCoins;
        }
        if (state.exitFreespin) state.CheckBigWin(freespinGame.awardInfo.v);
    }

    public virtual void InitStartState() => fastStop = false;

    public void RunGame()
    {
        reelsAnimation.CheckSetReelsRunRespin();
        if (onPreRunProcess != null) onPreRunProcess.PlayAnimation();
        else ReelsStartRun();
    }

    /// <summary>
    /// Sounds, order, start, shake: a machine overrides the step that differs, or leaves one out here.
    /// </summary>
    public virtual void ReelsStartRun()
    {
        PlayStartSounds();
        CreateRunningSequence();
        StartReels();
        CheckDoReelShake();
    }

    public virtual void PlayStartSounds()
    {
        if (machineGameState.currentIsFreespin)
        {
            freespinGame?.PlayAnimation();
            return;
        }
        AudioEntity.Instance.PlaySpinAudio();
        AudioEntity.Instance.PlayReelSpinEffect(Dialog);
    }

    /// <summary>Fills <see cref="reelRunningSequence"/>: columns from the left, cells of a grid from the top.</summary>
    public virtual void CreateRunningSequence()
    {
        reelRunningSequence.Clear();
        var layout = machineData.machineSubConfig;
        if (layout.IsGridModle())
        {
            for (int x = 0, first = 0; x < layout.GetXReelCount(); first += layout.GetYReelCount(x++))
                for (var y = layout.GetYReelCount(x) - 1; y >= 0; y--) Enlist(Reels[first + y]);
        }
        else
        {
            foreach (var reel in Reels) Enlist(reel);
        }
    }

    /// <summary>Whether a reel runs in this spin: not while the result holds it.</summary>
    public virtual bool ReelRuns(BaseReel reel) => !machineData.resultData.IsLockedReel(reel.IndexOfDisplay);

    /// <summary>
    /// Starts the reels of the sequence. Where there are none, the spin ends with the server's answer.
    /// </summary>
    public void StartReels()
    {
        foreach (var reel in reelRunningSequence) StartReel(reel);
        _nothingRuns = reelRunningSequence.Count == 0;
        if (_nothingRuns) AudioManager.Instance.StopAccompaniment(Dialog);
        HushUnderDialogs();
    }

    /// <summary>In which its reels lie; null for the machine that is played.</summary>
    internal UIDialog? Dialog => field ??= Node.GetAbove<UIDialog>();

    /// <summary>What accompanies reels under a dialog waits for its end, unless they are part of it.</summary>
    internal void HushUnderDialogs()
    {
        if (DialogManager.Instance.Showing is [.., var top] && top != Dialog)
            AudioManager.Instance.PauseAccompaniment(Dialog);
    }

    public virtual void StartReel(BaseReel reel) => reel.StartRunnig();

    void Enlist(BaseReel reel)
    {
        if (ReelRuns(reel)) reelRunningSequence.Add(reel);
    }

    /// <summary>
    /// Asks the reels to stop: those that may do so by themselves now, the others each after the one before.
    /// </summary>
    public virtual void StopRun()
    {
        if (State != GameState.RUNNING) return;
        State = GameState.STOPPING;
        foreach (var reel in Reels) reel.TerminateReelRunningStateIfNeed();
    }

    /// <summary>A reel has come to rest.</summary>
    public virtual void OnReelStop(BaseReel baseReel)
    {
        OnReelStopEffect(baseReel);
        CheckState();
    }

    public virtual void OnReelStopEffect(BaseReel baseReel)
    {
        if (!baseReel.IsEndReel)
        {
            var next = reelRunningSequence[baseReel.IndexOfRunning + 1];
            if (next.ShouldStoppedByPreReel()) next.JumpToStop();
            if (!fastStop) next.PlayAnticipationAnimation();
        }
        else if (EndsSounds && !machineGameState.currentIsFreespin)
        {
            AudioEntity.Instance.StopReelSpinEffect(Dialog);
        }
        baseReel.StopAnticipationAnimation();
    }

    public void CheckState()
    {
        if (State == GameState.READY || !AllReelIsStop()) return;
        (State, HoldsOverruled) = (GameState.READY, false);
        if (EndsSounds) AudioManager.Instance.StopAccompaniment(Dialog);
        OnAllReelsStop();
    }

    /// <summary>What was to sound as long as the reels run ends with these, whoever began it.</summary>
    protected virtual bool EndsSounds => true;

    public bool AllReelIsStop()
    {
        foreach (var reel in reelRunningSequence)
            if (!reel.isStop) return false;
        return true;
    }

    public virtual void OnAllReelsStop()
    {
        if (InFreatrueAndTriger()) featureGame!.OnSpinEnd();
        OnStop?.Invoke();
    }

    /// <summary>A machine's own reason to let the reels run on.</summary>
    public virtual bool RuningForExtraReason() => _holds > 0;

    /// <summary>The reels of a stalled spin stop whatever holds them.</summary>
    internal bool HoldsOverruled { get; set; }

    public virtual bool NeedPlayAnticipationEffect(int IndexOfDisplay) =>
        IsTeased || Tension(IndexOfDisplay).anticipationTriggered;

    /// <summary>A reel begins its tense run: the symbols before it that brought it there move.</summary>
    public virtual void OnAnticipationAnimationPlay(int anticipationReelIndex)
    {
        for (var i = 0; i < anticipationReelIndex && i < Reels.Count; i++)
            reelsAnimation.PlayBonusAnimation(i, Tension(i), Reels[i].positionMap, null);
    }

    /// <summary>False also while every reel is held: there is nothing to stop then.</summary>
    public bool ReelsRun => State != GameState.READY && !_nothingRuns;

    public bool isSpining() => State != GameState.READY || machineGameState.spinning;

    List<SingleReelPanelUI>? mTestReelPanelShakeList;

    public virtual void CheckDoReelShake()
    {
        if (!gameConfigs.enableShakeReelShake) return;
        mTestReelPanelShakeList ??= Node.GetAllBelow<SingleReelPanelUI>();
        for (var i = 0; i < mTestReelPanelShakeList.Count; i++)
            if (!machineData.resultData.IsLockedReel(i)) mTestReelPanelShakeList[i].PlayShake();
    }

    public void CheckReelShakeEnd(int reelIndex)
    {
        if (gameConfigs.enableShakeReelShake && reelIndex < mTestReelPanelShakeList?.Count)
            mTestReelPanelShakeList[reelIndex].EndShake();
    }

    SmartEffectReelResult Tension(int reel) => machineData.smartSoundGroup.smartEffectResult.getReelResult(reel);
}
