using Engine.Animation;
using Engine.Graphics;
using Game.Actions;
using Game.Audio;
using Game.Slots.Bonus;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// Presents what the reels show: winning lines one after another, dimmed losers, tension while reels stop, the dialog
/// of a big win. It decides nothing about money. Most machines change some of its steps; the order in which they run is
/// that of the <see cref="MachineAnimationProcessBase"/>.
/// </summary>
public partial class ReelsAnimation : Component
{
    /// <summary>Of symbols that didn't win.</summary>
    public Colour unWinSymbolColor = new(0.1686f, 0.18f, 0.388f);

    /// <summary>By reel: shown while something may be won on it.</summary>
    public List<Node> anticipationAnimations = [];

    /// <summary>Copied over each reel that has no effect of its own there.</summary>
    public Node? anticipation;

    /// <summary>Shown on a big win, on any other, and over the reels on both.</summary>
    public Node? bigAnimation, smallAnimation, reelMask;

    public Animator? AtmosphereLampAnimator;

    /// <summary>
    /// Lights that play "bigWin" on a big win, "win" on any other, and "normal" when the presentation stops.
    /// </summary>
    public List<Animator> winLights = [];

    /// <summary>All lines move at once, and big wins shake the screen.</summary>
    public bool mIsEnableShake;

    public bool disableUnawardSymbols;

    public MachineController machineController { get; protected set; } = null!;

    /// <summary>Each winning cell once.</summary>
    public List<BaseSymbolElement> awardElements { get; } = [];

    public List<AwardLineElement> awardLines { get; } = [];
    public Node? AtmosphereLampObj { get; protected set; }
    public ActionSequence postRunAnimationAction { get; } = new();

    protected MachineGameState State => machineController.machineGameState;

    protected override void Created()
    {
        Listen(SlotControllerConstants.OnBetChange, OnBetChanged);
        Listen("LevelChangeMsg", () =>
        {
            if (machineController != null) RefreshLocks();
        });
    }

    /// <summary>Once, when the machine is set up.</summary>
    public void Init()
    {
        machineController = Get<MachineController>()!;
        StopAnimation();
        foreach (var effect in anticipationAnimations) effect.ActiveSelf = false;
        OnBetChanged();
        InitQMLineRenderer();
        AtmosphereLampInit();
        OnInit();
    }

    public virtual void OnBetChanged() { }

    /// <summary>
    /// What hangs on the player's level opens at a higher bet now. A change of the bet does this and more.
    /// </summary>
    public virtual void RefreshLocks() { }

    public virtual void OnInit() { }

    /// <summary>
    /// Plays a win for a moment behind the first reel, so that the first real one finds everything read and painted.
    /// </summary>
    public void Rehearse()
    {
        if (machineController.Reels is not [var reel, ..] || Node.Parent is not { } behind
            || reel.Elements is not [var cell, ..])
            return;
        if (reel.elementConfigs.GetAnimation(cell.symbolValue) is not { Length: > 0 } name
            || Templates.Load(name) is not { } shown)
            return;
        foreach (var part in shown.GetAllBelow<ISymbolPart>()) part.Show(cell);
        var node = behind.Add("Rehearsal");
        node.SiblingIndex = 0;
        node.SetAnchors(reel.Node.AnchorMin, new(reel.Node.AnchorMax.X,
            reel.Node.AnchorMin.Y + (reel.Node.AnchorMax.Y - reel.Node.AnchorMin.Y) * reel.elementRelativelyHeight));
        node.OffsetMin = node.OffsetMax = default;
        node.Add(shown);
        shown.GetBelow<Animator>()?.Trigger(nameof(AnimationState.WinLowCoins));
        this.After(0.1, node.Destroy);
        Templates.Load("BigWinDialog");
    }

    /// <summary>Ends a presentation.</summary>
    public void Stop()
    {
        StopLines();
        StopAnimation();
    }

    /// <summary>The same, but the win's number goes on counting.</summary>
    protected void StopLines()
    {
        playAnimationDelayAction?.Stop();
        // Before the symbols rest: those that move now stay bright.
        Spotlight(false);
        StopAllSymbolAnimation();
        awardElements.Clear();
        awardLines.Clear();
        ClearLine();
        EnableAllSymbol();
    }

    // The win.

    public virtual void PlayWinCoinsAnimation()
    {
        if (State.isBigwin) PlayBigAnimation();
        else PlaySmallAnimation();
        Spotlight(true);
    }

    /// <summary>The reels darken around the winning cells, and the machine's lights celebrate.</summary>
    protected void Spotlight(bool on)
    {
        PlayWinLights(!on ? "normal" : State.isBigwin ? "bigWin" : "win");
        MonoFun.SetSceneObject_Active(reelMask, on);
    }

    public virtual void PlayBigAnimation() => Fade.Show(bigAnimation);
    public virtual void PlaySmallAnimation() => Fade.Show(smallAnimation);

    public virtual void StopAnimation()
    {
        Fade.Out(bigAnimation);
        Fade.Out(smallAnimation);
        Spotlight(false);
    }

    public virtual void PlayWinLights(string trigger)
    {
        foreach (var light in winLights) light.Trigger(trigger);
    }

    public virtual bool NeedPlaySmartSound() => true;

    // Steps of processes; by themselves they take no time.
    public virtual void PlayPreRunAnimation(OnPreRunProcess process) => process.OnGameEnd();
    public virtual void PlayPostAwardAnimation(OnPostAwardProcess process) => process.OnGameEnd();
    public virtual void PlayPreSpinAnimation(OnPreSpinProcess process) => process.OnGameEnd();

    /// <summary>The win's coins are shown.</summary>
    public virtual void PlayNormalAwardAnimation()
    {
        if (machineController.HasWin())
        {
            PlayWinCoinsAnimation();
            SetSideLightAnimatorTriggr("win");
            AudioEntity.Instance.PlayWheelStopAndWinSoundEffect();
            SpinHooks.Won.Run(State);
        }
        PlayWinAwardAnimation();
    }

    /// <summary>The win counts up now, unless a dialog does it.</summary>
    public virtual void PlayWinAwardAnimation()
    {
        if (!machineController.ShowJackpotWinDialog() && !machineController.ShowWin()) PlayChangeWinTextAnimation();
    }

    /// <summary>WIN and the balance count the win up; also one without winning cells.</summary>
    public virtual void PlayChangeWinTextAnimation()
    {
        if (State.hasWincoins) State.ShowBooked();
        var win = (long)State.onceSpinWinCoins;
        Stage.Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, State.displayWinCoins - win, win,
            !machineController.ShowWin() && !State.triggerFeature);
    }

    /// <summary>The winning symbols come with the sound of a won feature.</summary>
    protected virtual bool SoundsTrigger => State.triggerFeature;

    /// <summary>The winning symbols move, the others grow dim.</summary>
    public virtual void PlayAwardSymbolAnimation()
    {
        if (awardLines.Count == 0) return;
        if (SoundsTrigger) AudioEntity.Instance.PlayBonusTriggerEffect();
        if (mIsEnableShake || machineController.gameConfigs.mAwardLinesSymbolSync)
        {
            StopAllSymbolAnimation();
            PlayLineAnimation();
        }
        else
        {
            PauseAllSymbolAnimation();
            if (machineController.machineData.lineTable.tableType != LineTable.TableType.CountSymbol)
                PlaySymbolAnimationByLine();
        }
        DisableAllUnAwardSymbol();
    }

    public virtual void PlayLineAnimation()
    {
        foreach (var line in awardLines) line.PlayAwardAnimation();
    }

    public virtual void OnFreespinEnd() { }
    public virtual void OnFreespinEndDialogClose() { }
    public virtual void OnFreespinStartDialogOpen() { }
    public virtual void OnFreespinStartDialogClose() { }

    /// <summary>Seconds of a pause in the presentation, before the dialogs.</summary>
    public virtual float AnimationSequenceDelayTime() => 0;

    // Dimming.

    public virtual void DisableAllUnAwardSymbol()
    {
        for (var reel = 0; disableUnawardSymbols && reel < machineController.Reels.Count; reel++)
            DisableUnAwardSymbol(reel);
    }

    /// <summary>Winning cells show their animation, which keeps its colours.</summary>
    public virtual void DisableUnAwardSymbol(int reelIndex) => Tint(reelIndex, unWinSymbolColor);

    public virtual void EnableAllSymbol()
    {
        for (var reel = 0; disableUnawardSymbols && reel < machineController.Reels.Count; reel++)
            EnableUnAwardSymbol(reel);
    }

    public virtual void EnableUnAwardSymbol(int reelIndex) => Tint(reelIndex, Colour.White);

    public virtual void StopAllSymbolAnimation()
    {
        foreach (var reel in machineController.Reels)
            foreach (var cell in reel.Elements) cell.StopAnimation();
    }

    public virtual void PauseAllSymbolAnimation()
    {
        foreach (var reel in machineController.Reels)
            foreach (var cell in reel.Elements) cell.PauseAnimation();
    }

    // While the reels run.

    public virtual float GetStopV(int reelIndex) => machineController.gameConfigs.stopV;
    public virtual float GetRunningV(int reelIndex) => machineController.gameConfigs.runningStateV;

    public virtual Sprite? GetSymbolStaticSprite(BaseReel reel, int symbolValue) =>
        reel.fastBySymbolState ? reel.elementConfigs.GetRunningSprite(symbolValue)
            : reel.elementConfigs.GetNormalSprite(symbolValue);

    /// <summary>Before the reels start.</summary>
    public virtual void CheckSetReelsRunRespin() { }

    public virtual void PlayWheelAnimation() { }

    /// <summary>The dialog of the highest tier that the spin's win reaches.</summary>
    public virtual void PlayBigWinAnimation(GameCallback? dialogCloseCallBack) =>
        OpenBigWin((long)State.onceSpinWinCoins, dialogCloseCallBack);

    public virtual void PlayBigWinAnimation(GameCallback? dialogCloseCallBack, long totalCoins) =>
        OpenBigWin(totalCoins, dialogCloseCallBack);

    /// <summary>The missions hear of the spin. After a level-up they do so later.</summary>
    public virtual void PlayMissionAnimation(GameCallback? callBack)
    {
        if (!State.hasLevelUp)
        {
            Stage.Bus.Send("OneSpinEndMsg");
            Stage.Bus.Send("RefreshMissionProcessMsg");
        }
        callBack?.Invoke();
    }

    // Lights.

    public void SetSideLightAnimatorTriggr(string trigger) =>
        Stage.Bus.Send(SlotControllerConstants.SetSideLightAnimatorTriggrMsg, trigger);

    public void AtmosphereLampInit()
    {
        if (AtmosphereLampAnimator == null) return;
        AtmosphereLampObj = AtmosphereLampAnimator.Node;
        AtmosphereLampObj.ActiveSelf = false;
    }

    public void PlayAtmosphereLampAnimation(string trigger)
    {
        if (AtmosphereLampAnimator == null) return;
        MonoFun.SetSceneObject_Active(AtmosphereLampObj, true);
        AtmosphereLampAnimator.Trigger(trigger);
    }

    public virtual void StopAtmosphereLampAnimation() => MonoFun.SetSceneObject_Active(AtmosphereLampObj, false);

    void Tint(int reel, Colour colour)
    {
        _dimming?.Finish();
        foreach (var cell in machineController.Reels[reel].Elements) Tint(cell, colour);
    }

    static void Tint(BaseSymbolElement cell, Colour colour)
    {
        cell.ChangeColor(colour.R, colour.G, colour.B, colour.A);
        if (cell is { HasBackground: true, bgImage: { } background }) background.Colour = colour;
    }

    void OpenBigWin(long coins, GameCallback? closed)
    {
        if (coins < 1)
        {
            closed?.Invoke();
            return;
        }
        if (machineController.gameConfigs.dontShowBigwinInRespining && State.currentIsRespin)
            coins = State.displayWinCoins;
        State.PlayBigWinEffect();
        var action = new QMAction(new Dict { [SlotControllerConstants.bigWinCoin_Key] = coins }, null)
            .SetOwnerName("SlotController").SetOwner(this);
        var opened = IDialogOpener.Current.Open(new DialogRequest(State.GetBigWinDialogName(), action)
        {
            Init = opened =>
            {
                if (opened is not IBigWinDialog dialog) return;
                // Automatic spins don't wait once more to let the win be seen.
                machineController.dontDelayEnterFeatureGame = true;
                dialog.Counting = left => State.CountAlong(left);
                if (State.CountedCoins <= coins) dialog.Counted = State.CountedCoins;
                State.CountedCoins = 0;
                dialog.SetCoinsNumber(null);
            },
            Close = closed == null ? null : () => closed(),
        });
        if (!opened) closed?.Invoke();
    }
}
