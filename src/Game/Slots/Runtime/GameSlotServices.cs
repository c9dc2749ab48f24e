/*
 * Connects the slot mathematics to the running game. A module initializer stores the factory and
 * signs up the steps that follow a sign-up; from then on calls are passed to the profile, the
 * configuration, the preferences and the current SlotController. Saved progress and changes of the
 * bet can come at a bad moment, so these are put off through the stage.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Game.Resources;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>The slot mathematics within the game: the real player, configuration and store.</summary>
sealed class GameSlotServices : SlotServices
{
    /// <summary>
    /// Messages already logged; each text is logged once for the life of this object.
    /// </summary>
    readonly HashSet<string> warned = [];
    /// <summary>
    /// True while a posted note is still to run.
    /// </summary>
    bool _noting;

    GameSlotServices()
    {
        Player = new Profile();
        Store = new Preferences();
    }

    /// <summary>
    /// The runtime calls this when the module is initialised, before other code of it runs, so it
    /// only stores delegates and touches no player or machine.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        Make = static () => new GameSlotServices();
        var signedUp = GameHooks.SignedUp;
        signedUp.Add(7, "jackpots", static _ => JackpotData.Instance.OnSignupResponse());
        signedUp.Add(12, "machines", static _ =>
        {
            var machines = DataConfigManager.GetInstance();
            machines.SetData(() => machines.GetMachineConfigListByLastPlayed());
        });
        signedUp.Add(22, "ultra bet", static _ => Current.UltraBet.OnSignUpResponse());
    }

    public override Dict Config
    {
        // Reading without data gives a new empty Dict, never null; assigning merges into the
        // configuration.
        get => QMConfig.Instant.Data ?? [];
        set => QMConfig.Instant.Merge(value);
    }

    public override string MachineKey => QuillmoreSettings.SKey;
    public override byte[]? ReadResource(string path) => ResourceManager.GetBytes(path);

    public override string RunningMachine
    {
        get => SlotController.machineName;
        set => SlotController.machineName = value;
    }

    public override DataSwitch? OpenMachine => SlotController.Current?.machineGameState?.machineController?.dataSwitch;

    // Reels may ask for the same symbol in every frame.
    public override void Warn(string message)
    {
        if (warned.Add(message)) DebuggerUtil.LogWarning(message);
    }

    /// <summary>
    /// True also without a machine: only a state that answers false forbids the change.
    /// </summary>
    public override bool MayChangeBet => SlotController.Current?.machineGameState is not { MayChangeBet: false };
    public override void SetMainMachineBet() => SlotController.Current?.SetCurrentBetNumber();

    // Some save several records at once, or in the middle of something.
    public override void OnProgressSaved()
    {
        // Three saves before the posted action runs thus lead to one NoteProgress.
        if (_noting) return;
        _noting = true;
        Stage.Current.Post(() =>
        {
            // Cleared before the call, so a save made during NoteProgress posts a new note instead
            // of being dropped.
            _noting = false;
            SlotController.Current?.machineGameState?.NoteProgress();
        });
    }

    /// <summary>
    /// Runs the step before returning if the bet may change now; otherwise a routine waits for
    /// that, so callers can't rely on the step being done.
    /// </summary>
    public override void WhenBetMayChange(Action step)
    {
        if (MayChangeBet) step();
        else Stage.Current.Routines.Start(Later());

        IEnumerator Later()
        {
            yield return Wait.Until(() => MayChangeBet);
            step();
        }
    }

    sealed class Profile : SlotPlayer
    {
        static UserProfile Own => UserProfile.Instance;

        public override int lv { get => Own.lv; set => Own.lv = value; }
        public override long coin { get => Own.coin; set => Own.coin = value; }
        public override long currentBetNumber { get => Own.currentBetNumber; set => Own.currentBetNumber = value; }
        public override string uid => AccountManager.Instance.uid;
        public override bool ShowJkptWin { get => Own.ShowJkptWin; set => Own.ShowJkptWin = value; }
    }

    sealed class Preferences : ISlotStore
    {
        public string GetStringDecrypt(string key) => SharedPrefs.GetStringDecrypt(key);
        public void SetStringEncrypt(string key, string value) => SharedPrefs.SetStringEncrypt(key, value);
        public long GetLong(string key) => SharedPrefs.GetLong(key);
        public void SetLong(string key, long value) => SharedPrefs.SetLong(key, value);
        public void DeleteKey(string key) => SharedPrefs.DeleteKey(key);
    }
}
