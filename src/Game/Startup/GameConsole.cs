using Engine.Controls;
using Engine.Input;
using Engine.Screens;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Lobby;
using Game.Resources;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Startup;

/// <summary>
/// The root object, there from the start-up screen to the end of the run. It knows where the player is, and answers for
/// the back key, for rests in the background and for links from outside.
/// </summary>
public sealed class GameConsole : Component
{
    const string Title = "GameConsole";

    sealed class Flags
    {
        public GameConsole? Console;
        public bool Started, HasPlist, FirstInited, NewStamps;
    }

    static Flags Own => Stage.Current.Service(static () => new Flags());

    long _leftAt;

    /// <summary>Until then the back key still means the window that has just gone.</summary>
    double _backFrom;

    /// <summary>The configuration has been read, so that sign-up can begin.</summary>
    public static bool isStart { get => Own.Started; set => Own.Started = value; }

    /// <summary>Sign-up has been done; what configuration reports later starts nothing any more.</summary>
    public static bool hasLoadPlist { get => Own.HasPlist; set => Own.HasPlist = value; }

    /// <summary>The lobby has been entered in this run.</summary>
    public static bool firstInited { get => Own.FirstInited; set => Own.FirstInited = value; }

    /// <summary>The stamp card has a new form, which its dialog explains.</summary>
    public static bool StampItChangeVersion { get => Own.NewStamps; set => Own.NewStamps = value; }

    public static SlotController? SlotMachineController => SlotController.Current;
    public LobbyController? LobbyController { get; private set; }

    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(9, "console", static _ => hasLoadPlist = true);
        GameHooks.SignedUp.Add(10, "stamps",
            static reply => StampItChangeVersion = DictionaryUtil.GetBoolByKey(reply, "StampItChangeVersion"));
        GameHooks.Connecting.Add(2, "events", static channel => channel.AddHandler(EventManager.Instance));
        GameHooks.Connecting.Add(3, "jackpots", static channel => channel.AddHandler(JackpotData.Instance));
        GameHooks.Pausing.Add(10, "console",
            static paused => Own.Console.Living()?.OnGameConsoleApplicationPause(paused));
    }

    public static GameConsole? ActiveGameConsole(bool createIfNotExist)
    {
        if (Own.Console.Exists() || !createIfNotExist) return Own.Console.Living();
        var node = Scenes.Of(Stage.Current).Kept.Add(Title).Stretch();
        node.Tag = Title;
        return node.Add<GameConsole>();
    }

    public static bool HasActiveGameConsole() => Own.Console.Exists();

    /// <summary>Leads a scene that was opened without a start to the start-up screen.</summary>
    public static void StartLoading()
    {
        if (!isStart) Scenes.Of(Stage.Current).Load("Loading");
    }

    public bool IsInSlotMachine() => SlotMachineController != null;
    public bool IsInLobby() => !IsInSlotMachine();

    protected override void Created()
    {
        Own.Console = this;
        Node.Add<NewDay>();
        isStart = false;
        QMCross.Init(InitSystem, OnDeeplink);
        AudioEntity.ActiveAudioEntity();
        var dialogs = DialogManager.Instance;
        dialogs.onDialogOpen = AudioEntity.Instance.PauseReelSpinEffect;
        dialogs.onAllDialogOpenClosed = AudioEntity.Instance.UnpauseRellSpinEffect;
        DialogManagerInstance.Make();
        InputService.Of(Stage).Back += OnBack;
        InputService.Of(Stage).Means = Meant;
        Listen(AudioBGManager.ResumeDefaultBackGroundMusicMsg, ResumeBackGroundMusic);
        Listen<string>(Scenes.LoadedMessage, OnSceneLoaded);
    }

    // Until the lobby is entered, what an earlier game has left untold holds.
    protected override void Update()
    {
        if (QMCross.IsEnterLobby)
            BalanceOutbox.Instance.NoteUnpaid(ComingCoins.Current.UntoldCoins);
        if (DialogManager.Instance.Showing.Count > 0) _backFrom = Stage.Clock.Time + 0.5;
    }

    protected override void Gone() => InputService.Of(Stage).Back -= OnBack;

    /// <summary>What a key stands for: a window's main button, SPIN, or the lobby's round arrows.</summary>
    Node? Meant(Key key)
    {
        var scene = Scenes.Of(Stage).Current;
        if (key is Key.Space or Key.Enter && DialogManager.Top is { } top)
            return top.MainButton is { Active: true } main ? main
                : top.Node.GetAllBelow<Button>(hidden: false) is [var only] ? only.Node : null;
        return key switch
        {
            // A bonus game that hides SPIN may have a button in its place.
            Key.Space => scene?.GetBelow<SpinButtonStyle>(hidden: false)?.Node
                ?? (SlotMachineController?.machineGameState?.machineController.Stalls.Awaited() is [var own]
                    ? own : null),
            Key.Left => scene?.GetBelow<LobbyCardScrollViewNew>()?.Node.Find("BtnBack"),
            Key.Right => scene?.GetBelow<LobbyCardScrollViewNew>()?.Node.Find("BtnNext"),
            _ => null,
        };
    }

    public void EnterLobby(LobbyController lobbyController) => LobbyController = lobbyController;

    /// <summary>Starts over, with a new sign-up.</summary>
    public static void Reload() => INotices.Current.LoadLoadingScene();

    public void SetMainMachineBet() => SlotMachineController?.SetCurrentBetNumber();

    public void InitMainMachineBet()
    {
        if (SlotMachineController is { } machine) machine.InitMainMachineBet();
        else Stage.Bus.Send(SlotControllerConstants.OnInitBet);
    }

    public void ResumeBackGroundMusic()
    {
        // The start-up screen is silent.
        if (!QMCross.IsEnterLobby) return;
        if (IsInLobby()) Features.ThemeBGManager.Instance.PlayLobbyMusicAudio();
        else AudioManager.Instance.PlayMusicAudio(AudioBGManager.Instance.Beneath ?? "Background_BaseGame");
    }

    /// <summary>With the player's bet and place.</summary>
    public static void LogEvent(string eventName, Dict? para) => CloudReport.LogEvent(eventName, para, Context);

    /// <inheritdoc cref="LogEvent"/>
    public static void LogCodeException(string e) => CloudReport.LogCodeException(e, Context);

    static Dict Context => new()
    {
        ["bet"] = UserProfile.Instance.currentBetNumber,
        ["sence"] = SlotMachineController == null ? "Lobby" : SlotController.machineName,
    };

    void InitSystem(bool changed)
    {
        if (!changed && !hasLoadPlist) isStart = true;
    }

    /// <summary>
    /// While the loading picture still covers the new scene, all is written down: then a crash in play forgets little.
    /// </summary>
    void OnSceneLoaded(string scene) => this.After(0.1, static () =>
    {
        UserProfile.Instance.Save();
        CustomCaching.Instance.Save();
        SharedPrefs.Save();
    });

    void OnBack()
    {
        if (DialogManager.ClosActiveTopDialog() || Stage.Clock.Time < _backFrom) return;
        if (Scenes.Of(Stage).Current.Living()?.GetBelow<MenuPanel>() is { IsOpenState: true } menu)
        {
            menu.CloseMenuPanel();
            _backFrom = Stage.Clock.Time + 0.5;
            return;
        }
        if (Scenes.Of(Stage).Name == "Loading" || IsInLobby()) DialogManager.OpenAtOnce<AndroidBackConfirmDialog>();
        else if (SlotController.MayAct) Stage.Bus.Send(SlotControllerConstants.BackToLobbyMag);
    }

    /// <summary>After a long absence everything that the server keeps may have changed: the game starts over.</summary>
    void OnGameConsoleApplicationPause(bool paused)
    {
        var now = Utilities.TotalSeconds(SystemTime.Now);
        if (paused)
        {
            _leftAt = now;
            Stage.Bus.Send("OnApplicationPause");
            return;
        }
        Stage.Bus.Send("OnApplicationResume");
        if (_leftAt > 0 && now - _leftAt > GroupConfig.GetLong("ReloadingTime", 1800))
            INotices.Current.LoadLoadingScene();
    }

    static void OnDeeplink(Dict info)
    {
        if (info.ContainsKey("rs_t")) new RedeemRewards(info).Send();
        else if (info.ContainsKey("adtheme"))
        {
            var machines = DataConfigManager.GetInstance();
            machines.adtheme = DictionaryUtil.GetDictStringByKey(info, "adtheme");
            // The lobby that the link opens has its order from the sign-up before.
            machines.GetMachineConfigListByLastPlayed();
            Stage.Current.Bus.Send(CarouselAdUnitItem.RefreshAds);
        }
    }
}
