using System.Collections;
using Game.Audio;
using Game.Dialogs;
using Game.Resources;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>
/// A machine's scene, as the rest of the game sees it. Everything that acts on "the machine" goes through here.
/// </summary>
public class SlotController : Component
{
    sealed class Place
    {
        public SlotController? Open;
        public string Name = "", Coming = "";
    }

    static Place Kept => Stage.Current.Service(static () => new Place());

    /// <summary>That of the open machine scene; nothing in the lobby.</summary>
    public static SlotController? Current => Kept.Open.Living();

    /// <summary>The machine that is being loaded, perhaps while another is still open; else empty.</summary>
    public static string Coming { get => Kept.Coming; set => Kept.Coming = value; }

    /// <summary>The machine that is being entered, or was entered last.</summary>
    public static string machineName { get => Kept.Name; set => Kept.Name = value; }

    IncreaseText? _balance;
    bool _leaves;
    double _spinsFrom;

    /// <summary>Where the player goes once the machine owes him nothing.</summary>
    Action? _wayOut;

    public string Background_BaseGame = "Background_BaseGame", Background_FreeSpin = "Background_FreeSpin";

    public MachineGroupController? machineGroupController { get; set; }
    public MachineConfig? slotMachineConfig { get; set; }

    /// <summary>No machine is open, or its buttons are the player's.</summary>
    public static bool MayAct => Current?.machineGameState is not { MayAct: false };

    public MachineGameState? machineGameState => machineGroupController.Living()?.currentMachineGameSate;

    protected override void Created()
    {
        GetGameConsole();
        Listen("MachineTestAnsweredMsg", OnAnswered);
    }

    void OnAnswered() => SetCurrentSpinConnect(false);

    /// <summary>
    /// The balance on the screen has all that the machine has brought. It may still roll up, or count along with a
    /// dialog; if the game ends before that, the next start tells of it.
    /// </summary>
    public bool ShowsAll => (_balance ??= Node.GetBelow<BalanceText>()?.Get<IncreaseText>()) is not { } balance
        || balance.display >= UserProfile.Instance.coin;

    protected override void Started()
    {
        if (AccountManager.Instance.signOk || UserProfile.Instance.MachineTestModle) OnSlotMachineControllerStart();
        else Stage.Bus.Listen("OnGameConsoleStarted", OnGameConsoleStarted);
    }

    protected override void Update()
    {
        OnSlotMachineControllerUpdate();
        // What still rolls up as the player leaves, the next scene shows.
        if (BalanceOutbox.Instance.Unseen > 0 && (_leaves || ShowsAll)) BalanceOutbox.Instance.Shown();
    }

    public virtual void GetGameConsole() { }
    public virtual void OnSlotMachineControllerUpdate() { }

    /// <summary>All reels have stopped.</summary>
    public virtual void OnRollEnd() => machineGameState?.Play();

    /// <summary>The result exists.</summary>
    public virtual void OnRollStart()
    {
        _leaves = false;
        machineGameState?.InitParameter();
    }

    public virtual void SetAutoRun(bool auto)
    {
        if (machineGameState is { } state) state.autoRun = auto;
    }

    public virtual void SetCurrentSpinConnect(bool spinConnecting)
    {
        if (machineGameState is { } state) state.spinConnecting = spinConnecting;
    }

    public virtual void SetCurrentBetNumber() => SetCurrentBetNumber(UserProfile.Instance.currentBetNumber);

    public virtual void SetCurrentBetNumber(long currentBetNumber)
    {
        if (machineGameState is { } state) state.currentBetNumber = currentBetNumber;
        Stage.Bus.Send(SlotControllerConstants.OnBetChange);
        machineGameState?.NoteProgress();
    }

    /// <summary>Raises the bet so far, if the machine and the player's level allow that.</summary>
    public bool RaiseBet(long least) => BetConfig.GetInstance().RaiseBet(least);

    /// <summary>Who ends automatic spins with a double click doesn't ask for another one.</summary>
    public void EndAutoRunByTap()
    {
        SetAutoRun(false);
        _spinsFrom = Stage.Clock.Time + Views.DoubleClick;
    }

    /// <summary>For the player's taps.</summary>
    public bool DoSpin() => Stage.Clock.Time >= _spinsFrom && (machineGameState?.DoSpin() ?? false);

    public void ForAutoSpin() => machineGameState?.ForAutoSpin();

    public void PlayBaseGameMusic() => PlayBaseGameMusic(Background_FreeSpin);
    public void PlayBaseGameMusic(string musicName) => ChangeMusic(musicName, Background_BaseGame);
    public void PlayOtherGameMusic(string musicName) => ChangeMusic(Background_BaseGame, musicName);
    public void PlayFreespinGameMusic() => ChangeMusic(Background_BaseGame, Background_FreeSpin);

    public void BackGameLobbyClicked()
    {
        UserProfile.Instance.Save();
        SceneExchange.ToLobby(Node.Name);
    }

    static void ChangeMusic(string from, string to)
    {
        AudioManager.Instance.StopMusicAudio(from);
        AudioManager.Instance.PlayMusicAudio(to);
    }

    /// <summary>
    /// Ends automatic spins. True when the machine still owes the player something: then that is played first, and the
    /// way out opens by itself once no dialog shows any more. Of several ways the player's last choice counts.
    /// </summary>
    public bool PlaysOut(Action leave)
    {
        if (machineGameState is not { } state) return false;
        state.autoRun = false;
        _leaves = !state.Owes;
        if (_leaves) return false;
        var waits = _wayOut != null;
        _wayOut = leave;
        if (!waits) Run(Later());
        return true;

        IEnumerator Later()
        {
            yield return Wait.Until(() =>
                _wayOut == null || !state.Owes && DialogManager.Instance.Showing.Count == 0);
            var way = _wayOut;
            _wayOut = null;
            way?.Invoke();
        }
    }

    /// <summary>The player's last choice is the machine that he is in.</summary>
    public void Stay() => _wayOut = null;

    void OnGameConsoleStarted()
    {
        Stage.Bus.Forget("OnGameConsoleStarted", OnGameConsoleStarted);
        OnSlotMachineControllerStart();
    }

    /// <summary>
    /// Opens the machine: its reels are built within the first broadcast, the rest of the screen follows in the second.
    /// </summary>
    void OnSlotMachineControllerStart()
    {
        (Kept.Open, Coming) = (this, "");
        Stage.Bus.Send("ChangeBaseState", true);
        var machines = DataConfigManager.GetInstance();
        slotMachineConfig = machines.GetSlotMachineConfigByName(machineName);
        if (slotMachineConfig is { } config)
        {
            machines.SetLasPlayedMachineConfigName(config.name);
            foreach (var left in machines.slotMachineConfigs.Where(other => other != config)) left.Release();
            config.SetBet();
            foreach (var data in config.resultDatas.Values) data.LayOpeningStrips();
            SlotServices.Current.EnterMachine(config.name);
            AudioManager.senceName = config.name;
            AudioManager.Instance.Mood = DictionaryUtil.GetStringValue(config.PlistDict, "", "Palette");
            PlayContext.Current.Machine = PlayContext.Current.LastMachine = config.name;
        }
        Stage.Bus.Send<SlotController, GameCallback, GameCallback>(SlotControllerConstants.InitSlotScene, this,
            OnRollEnd, OnRollStart);
        Stage.Bus.Send("OnSceneInit");
        ComingCoins.Current.ComingWin = 0;
        UI.Displays.Balances.ShowNow(Node);
        UserProfile.Instance.JustSendMessage();
        UserProfile.Instance.JustSendMessageGems();
        Stage.Bus.Send("LevelChangeMsg");
        AudioEntity.Instance.StopAllEffect();
        PlayBaseGameMusic();
        InitMainMachineBet();
        ThirdPartyTraceManager.Instance.Main_2_Trace();
        Run(Rehearsal.Play());
    }

    /// <summary>The machine takes the player's bet.</summary>
    public void InitMainMachineBet()
    {
        if (machineGameState is { } state) state.currentBetNumber = UserProfile.Instance.currentBetNumber;
        Stage.Bus.Send(SlotControllerConstants.OnInitBet);
    }

    protected override void Gone()
    {
        Stage.Bus.Forget("OnGameConsoleStarted", OnGameConsoleStarted);
        if (Kept.Open != this) return;
        if (machineGameState is { } state)
            ThirdPartyTraceManager.Instance.Main_3_Trace(new()
            {
                ["R"] = FormattableString.Invariant($"{state.totalWin}"),
                ["C"] = FormattableString.Invariant($"{state.totalCost}"),
                ["S"] = FormattableString.Invariant($"{state.totalSpinTime}"),
            });
        Kept.Open = null;
        AudioManager.ClearSpecialAudioOnSenceChanged();
        if (slotMachineConfig != null) AssetBundleManager.UnloadAssetBundle(slotMachineConfig.nameToLower);
        AudioEntity.Instance.StopAllAudio();
        AudioManager.Instance.Mood = "";
        JackpotData.Instance.GetCurrentJackpotRoom()?.OnSpinEnd();
        AudioManager.senceName = SlotServices.Current.RunningMachine = Coming;
        PlayContext.Current.Machine = null;
        ComingCoins.Current.ComingWin = 0;
        // Prizes wait for their dialogs, which come wherever the player is.
        ComingCoins.Current.PayUnpaid();
        Stage.Bus.Send("ChangeBaseState", false);
        SharedPrefs.Save();
        BalanceOutbox.Instance.Leave();
        if (slotMachineConfig is { } config) SpinHooks.Left.Run(config);
    }
}
