/*
 * Keeps the list of favourite machines and ranks it by spins. Sign-up reads the limits from the
 * configuration and the saved list and counts from the preferences. Each spin reported by the hook
 * raises the counts in memory, and once enough have gathered the list is ranked anew, saved, and
 * the counts start from zero. Leaving a machine or pausing writes the counts that are still open.
 */
using System.Runtime.CompilerServices;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>
/// The favourite machines: first those that the configuration names, later the most spun ones. They are never locked.
/// </summary>
public sealed class LobbyModelCardManager
{
    /// <summary>
    /// Saved data lies under these exact spellings; changing one would lose what players have
    /// stored.
    /// </summary>
    const string MachinesKey = "FAVAOURITE_MACHINE", TimesKey = "FAVAOURITE_MACHINETIMES",
        SpinsKey = "FAVAOURITE_SPINCOUNT";

    /// <summary>
    /// spinCount is the total over all machines since the last ranking; reaching SPINCONSULTCOUNT
    /// sets off the next one.
    /// </summary>
    int favouriteCount, spinCount, SPINCONSULTCOUNT, levelLimit;
    long expirationTime;

    /// <summary>Spins for each machine since the last ranking, the first one spun first.</summary>
    OrderedDictionary<string, int> favouriteMachineTimes = [];
    List<string> favouriteMachine = [];

    LobbyModelCardManager() { }

    public static LobbyModelCardManager Instance => Singleton<LobbyModelCardManager>.getInstance();

    /// <summary>The configuration has no favourites, or none are left.</summary>
    public bool IsFavouriteNotReady { get; private set; } = true;

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(29, "favourites", static _ => Instance.OnSignUpResponse());
        SpinHooks.Spinning.Add(20, "favourites",
            static state => Instance.AddFavouriteMachineTime(state.slotMachineConfig!.name));
        SpinHooks.Left.Add(20, "favourites", static _ => Instance.OnQuit());
        GameHooks.Pausing.Add(20, "favourites", static paused =>
        {
            // Find with the null check lets a pause pass when the session has no manager yet, so
            // empty counts aren't written over saved ones.
            if (paused) Session.Current.Find<LobbyModelCardManager>()?.OnQuit();
        });
    }

    public void OnSignUpResponse()
    {
        var config = QMConfig.Instant.GetDictionaryValue("MachineModle");
        IsFavouriteNotReady = config == null || ParseFavouriteModelData(config);
    }

    /// <returns>True when there are no favourites.</returns>
    public bool ParseFavouriteModelData(Dict config)
    {
        var model = DictionaryUtil.GetDictionaryValue(config, "FavouriteModle");
        favouriteCount = DictionaryUtil.GetIntByKey(model, "FavouriteCount");
        levelLimit = DictionaryUtil.GetIntByKey(model, "LevelLimit");
        expirationTime = DictionaryUtil.GetLongByKey(model, "ExpirationTime");
        SPINCONSULTCOUNT = DictionaryUtil.GetIntByKey(model, "SpinCount");
        LoadFavouriteMachineTime();
        // With a last load at 1000 and an expiration time of 500, the data still holds at 1500 and
        // has expired at 1501.
        if (CheckExpirationTime())
        {
            ClearFavouriteMachineData();
            favouriteMachine.Clear();
        }
        // Reached on a first run, or after the expiry above has emptied the list. Otherwise the
        // player's own ranking stays and the configured names are ignored.
        if (favouriteMachine.Count == 0)
        {
            favouriteMachine.AddRange(
                Utilities.ListObjectToListString(DictionaryUtil.GetListValue(model, "FavouriteMachine")));
            SaveFavouriteMachineData();
        }
        // The loaded count may already reach a threshold that the configuration has lowered since.
        RefreshFavouriteMachine();
        return favouriteMachine.Count == 0;
    }

    public void LoadFavouriteMachineTime()
    {
        spinCount = SharedPrefs.GetInt(SpinsKey);
        favouriteMachineTimes = [];
        foreach (var (machine, times) in SharedPrefs.LoadDecrypt<Dict>(TimesKey))
            favouriteMachineTimes[machine] = Utilities.CastValueInt(times);
        favouriteMachine = SharedPrefs.LoadDecrypt<List<string>>(MachinesKey);
    }

    /// <summary>The player's last visit lies too long ago.</summary>
    public bool CheckExpirationTime() =>
        UserProfile.Instance.getPlayer().lastLoadTime + expirationTime < TimeUtils.CurrentTimeMilliSeconds();

    /// <summary>
    /// Leaves the list under MachinesKey alone, so a ranking can reset the counts and keep its
    /// favourites.
    /// </summary>
    public void ClearFavouriteMachineData()
    {
        SharedPrefs.DeleteKeyEncrypt(TimesKey);
        SharedPrefs.DeleteKey(SpinsKey);
        spinCount = 0;
        favouriteMachineTimes.Clear();
    }

    public void SaveFavouriteMachineData() => SharedPrefs.SetEncrypt(MachinesKey, favouriteMachine);

    /// <summary>Once for each spin that is paid.</summary>
    public void AddFavouriteMachineTime(string machineName)
    {
        spinCount++;
        // A machine not yet counted starts from 0 and gets 1.
        favouriteMachineTimes[machineName] = favouriteMachineTimes.GetValueOrDefault(machineName) + 1;
        RefreshFavouriteMachine();
        NewMachineManager.Instance.RefreshCurrentNewMachineOpened(machineName);
    }

    /// <summary>
    /// After enough spins the most spun machines come first, then the favourites before; counting starts anew.
    /// </summary>
    public void RefreshFavouriteMachine()
    {
        if (spinCount < SPINCONSULTCOUNT) return;
        // With room for 3, counts A 5 and B 9, and old favourites C, A, D, the top is B, A; C
        // fills the last place and D drops out. Equal counts keep their order in the dictionary.
        var top = favouriteMachineTimes.OrderByDescending(static m => m.Value).Select(static m => m.Key)
            .Take(favouriteCount).ToList();
        top.AddRange(favouriteMachine.Except(top).Take(favouriteCount - top.Count).ToArray());
        favouriteMachine = top;
        ClearFavouriteMachineData();
        SaveFavouriteMachineData();
    }

    /// <summary>The machine is left, or the game rests.</summary>
    public void OnQuit()
    {
        // Spins change the counts only in memory, so those made since the last call here are lost
        // if the game ends without a pause or a leave.
        SharedPrefs.SetInt(SpinsKey, spinCount);
        var times = new Dict();
        foreach (var (machine, count) in favouriteMachineTimes) times[machine] = (long)count;
        SharedPrefs.SetEncrypt(TimesKey, times);
    }

    /// <summary>The strip shows at the player's level.</summary>
    public bool GetLevelLimit() => !IsFavouriteNotReady && UserProfile.Instance.lv >= levelLimit;

    /// <summary>
    /// The list may be shorter than configured, or longer before its first ranking: 5 wanted and 3
    /// names give 3.
    /// </summary>
    public int GetFavouriteCount() => Math.Min(favouriteCount, favouriteMachine.Count);
    public IReadOnlyList<string> GetFavouriteMachine() => favouriteMachine;
    public bool CheckMachineIsInFavourite(string name) => favouriteMachine.Contains(name);
}
