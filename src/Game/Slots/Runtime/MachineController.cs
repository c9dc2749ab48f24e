using Game.Audio;
using Game.Slots.Bonus;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public enum GameState { READY = 0, PRERUNNING = 1, RUNNING = 2, STOPPING = 3, STOP = 4 }

/// <summary>
/// A slot machine. It sits on the node of the reels, owns them, and leads every spin from the draw to the last reel's
/// stop; what comes then is its owner's. Machines of their own kind derive from it and override its steps, whose order
/// they rely on. Several can run at once.
/// </summary>
public partial class MachineController : Component
{
    public const string NormalMachineData = DataSwitch.NormalMachineData, SymbolAniParent_PATH = "SymbolAniParent/";
    const int ReelParents = 10;

    /// <summary>The parent of the symbols' animations; else the first <see cref="AnimationCanvas"/> below.</summary>
    public Node? animationCanvasTransfm;

    /// <summary>Set by the screen, never found.</summary>
    public BonusGame? bonusGame;

    /// <summary>The next automatic spin starts without the pause after a win, once.</summary>
    public bool dontDelayEnterFeatureGame { get; set; }

    /// <summary>The group that owns it; null for a machine in a dialog.</summary>
    public MachineGroupController? machineGroupController { get; set; }

    public List<Node> mReelParentList { get; } = [];

    /// <summary>The server decides its jackpots.</summary>
    public bool backEndJackpot { get; protected set; }

    public Action? DisableCallBackAction { get; set; }

    /// <summary>From the return of free spins until the next spin.</summary>
    public bool ReturnFormFreeSpin { get; set; }

    public GameState State { get; set; }

    /// <summary>Column by column.</summary>
    public List<BaseReel> Reels { get; } = [];

    /// <summary>Those that run in this spin, in the order in which they stop.</summary>
    public List<BaseReel> reelRunningSequence { get; } = [];

    /// <summary>The result exists, the reels don't run yet.</summary>
    public GameCallback? OnStart { get; set; }

    public GameCallback? OnStop { get; set; }
    public GameConfigs gameConfigs { get; set; } = null!;

    /// <summary>The player wants the reels to stop now.</summary>
    public virtual bool fastStop { get; set; }

    /// <summary>They can't have it.</summary>
    public bool fastStopDisabled { get; set; }

    public IExtraGame? onPostRunProcess { get; set; }
    public IExtraGame? onPostAwardProcess { get; set; }
    public IExtraGame? onPostCreatePayLineProcess { get; set; }
    public IExtraGame? onPreRunProcess { get; set; }
    public IExtraGame? onJackpotProcess { get; set; }
    public FreespinGame? freespinGame { get; set; }
    public FeatureGame? featureGame { get; set; }
    public ReelsAnimation reelsAnimation { get; set; } = null!;
    public MachineGameState machineGameState { get; set; } = null!;
    public MachineAnimationProcessBase slotAnimationProcess { get; set; } = null!;
    public DataSwitch dataSwitch { get; set; } = null!;
    public MachineData machineData => dataSwitch.machineData;

    protected AwardProcess Process => machineData.awardProcess;

    /// <summary>Sets the machine up, once, before any spin.</summary>
    /// <param name="dataName">The data set; empty for the normal one.</param>
    /// <param name="onStop">All reels have stopped.</param>
    /// <param name="onStart">The result exists: the owner takes the bet and reports the spin.</param>
    public void InitReels(MachineGroupController? machineGroupController,
        MachineAnimationProcessBase slotAnimationProcess, MachineGameState machineGameState,
        string dataName, GameCallback? onStop, GameCallback? onStart)
    {
        this.machineGroupController = machineGroupController;
        this.machineGameState = machineGameState;
        machineGameState.machineController = this;
        this.slotAnimationProcess = slotAnimationProcess;
        InitDataSwitch(machineGameState, dataName);
        State = GameState.READY;
        Node.Name = machineGameState.slotMachineConfig!.name;
        OnStart = onStart;
        OnStop = onStop;
        animationCanvasTransfm ??= Node.GetBelow<AnimationCanvas>()?.Node;
        onPostRunProcess = Get<OnPostRunProcess>();
        onPostAwardProcess = Get<OnPostAwardProcess>();
        onPreRunProcess = Get<OnPreRunProcess>();
        onJackpotProcess = Get<OnJackpotProcess>();
        if (onJackpotProcess == null && dataSwitch.jackpotRoom.isBackEndJackport())
        {
            onJackpotProcess = Node.Add<OnNormalJackpotProcess>();
            backEndJackpot = true;
        }
        featureGame = Get<FeatureGame>();
        freespinGame = Get<FreespinGame>();
        freespinGame?.Init(this, OnQuitFreeSpin);
        gameConfigs = Node.GetOrAdd<GameConfigs>();
        gameConfigs.OnInit();
        reelsAnimation = Node.GetOrAdd<ReelsAnimation>();
        reelsAnimation.Init();
        mReelParentList.Clear();
        for (var i = 0; i < ReelParents; i++)
            if (Node.Find($"ReelParentNode_{i}/Parent/") is { } parent) mReelParentList.Add(parent);
        Layout();
        if (machineGameState.slotMachineConfig.IsLayoutMiddleMachine) gameConfigs.IpadDialogStretchAdapter = false;
        onPostRunProcess?.Init(this, slotAnimationProcess.PlayNextProcess);
        onPostAwardProcess?.Init(this, slotAnimationProcess.PlayNextProcess);
        onPreRunProcess?.Init(this, ReelsStartRun);
        bonusGame?.Init(this, null);
        onJackpotProcess?.Init(this, slotAnimationProcess.PlayNextProcess);
        featureGame?.Init(this, machineGameState.PlayNext, slotAnimationProcess.PlayNextProcess);
        OnStart += () => reelsAnimation.SetSideLightAnimatorTriggr(machineGameState.currentIsFreespin
            ? "bonus" : "idle");
        CreateDataCallBack();
    }

    public virtual void InitDataSwitch(MachineGameState machineGameState, string dataName) =>
        dataSwitch = new DataSwitch(machineGameState.slotMachineConfig!,
            dataName) { machineGameState = machineGameState };

    /// <summary>The last step of the set-up.</summary>
    public virtual void CreateDataCallBack() { }

    /// <summary>
    /// Steps belong to no node. Without the machine they would go on, and pay what <see cref="Remainder"/> has
    /// foreseen.
    /// </summary>
    protected override void Gone()
    {
        if (ReelsRun) AudioManager.GetInstance()?.StopAccompaniment(Dialog);
        machineGameState?.resultStateAction.Kill();
        slotAnimationProcess?.Kill();
        reelsAnimation?.postRunAnimationAction.Kill();
        featureGame?.Kill();
    }

    public void OnEnter() => bonusGame?.OnEnterMachine();
    public void TranIn() => bonusGame?.TranIn();

    /// <summary>Shows the machine, when its group changes to it.</summary>
    public virtual void OnChangeToEnable(Action? DisableCallBackAction)
    {
        Node.ActiveSelf = true;
        this.DisableCallBackAction = DisableCallBackAction;
    }

    public virtual void OnChangeToDisable()
    {
        Node.ActiveSelf = false;
        DisableCallBackAction?.Invoke();
    }
}
