/*
 * Reads the "NewMachine" section of the configuration at each sign-up, turns its "Event" and
 * "Offer" lists into events, and restores from SharedPrefs what the player has done with that
 * machine. Register ties this to sign-up and to the entering of a machine. OnSignupResponse has to
 * set machineName first, because the event ids, the storage keys and the checks by name are built
 * on it.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>
/// The machine that the configuration announces as new: its events, its early-access offer, and whether the player has
/// been in it.
/// </summary>
public sealed class NewMachineManager
{
    public const string NewMachine = "NewMachine", RefreshEarlyAccess = "RefreshEarlyAccess";

    Dictionary<string, int> machineDialogTimes = [];

    NewMachineManager() { }

    public static NewMachineManager Instance => Singleton<NewMachineManager>.getInstance(needClear: false);

    /// <summary>Empty when there is none.</summary>
    public string machineName { get; private set; } = "";

    /// <summary>How often the release dialog may show.</summary>
    public int openTimesLimit { get; private set; }
    public int openTimes { get; private set; }
    public bool isCurrentMachineOpened { get; private set; }

    /// <summary>End of the early-access offer.</summary>
    public DateTime NewMachineOfferTime { get; private set; } = SystemTime.MinTime;

    /// <summary>
    /// The offer runs, and nothing has been bought from it yet. Who has been in the machine isn't shut out any more.
    /// </summary>
    public bool IsHaveNewMachineOffer =>
        machineName != "" && !isCurrentMachineOpened && NewMachineOfferTime > ServerTime.Now
            && AppStatistics.GetInstance().GetShowTime(machineName + "Offer") == 0;

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(11, "new machine", static _ => Instance.OnSignupResponse());
        SpinHooks.Entering.Add(30, "new machine", static ask =>
            Instance.RefreshCurrentNewMachineOpened(DictionaryUtil.GetDictStringByKey(ask, "MachineName")));
    }

    public void OnSignupResponse()
    {
        // Without the section nothing is touched: the name, limit and offer time of an earlier
        // sign-up stay.
        if (QMConfig.Instant.GetDictionaryValue(NewMachine) is not { } section) return;
        machineName = DictionaryUtil.GetDictStringByKey(section, "MachineName");
        openTimesLimit = DictionaryUtil.GetIntByKey(section, "OpenTimesLimit", 3);
        // A missing end becomes -1, and Create then leaves each entry's own EndTime alone.
        long start = DictionaryUtil.GetLongByKey(section, "StartTime", -1),
            end = DictionaryUtil.GetLongByKey(section, "EndTime", -1);
        Create(section, "Event", end, index => string.Create(CultureInfo.InvariantCulture, $"New_{machineName}{index}"),
            entry => entry);
        Create(section, "Offer", end, index => string.Create(CultureInfo.InvariantCulture, $"Offer{index}"), entry =>
        {
            // EndTime is read only after both offset checks have had the entry. With several
            // offers, the last one in the list sets NewMachineOfferTime.
            EventManager.CheckStartOffsetDict(entry, start);
            EventManager.CheckEndOffsetDict(entry, end);
            NewMachineOfferTime = TimeUtils.ToDateTimeFromMillTimeStamp(DictionaryUtil.GetLongByKey(entry, "EndTime"));
            return entry;
        });
        // The keys below contain the name, so there is nothing to load without one.
        if (machineName == "") return;
        machineDialogTimes = SharedPrefs.LoadDecrypt<Dictionary<string, int>>(GetNewDialogKey());
        isCurrentMachineOpened = SharedPrefs.GetInt(GetNewDialogOpenedKey()) == 1;
        openTimes = machineDialogTimes.GetValueOrDefault(machineName);
    }

    /// <summary>
    /// The name is "" while no machine is announced, so an empty argument must not count as a
    /// match.
    /// </summary>
    public bool IsNewMachine(string name) => name != "" && name == machineName;

    /// <summary>The release dialog has shown once more.</summary>
    public void AddNewGameDialogOpenTimes()
    {
        if (machineName == "") return;
        openTimes++;
        machineDialogTimes[machineName] = machineDialogTimes.GetValueOrDefault(machineName) + 1;
        SharedPrefs.SetEncrypt(GetNewDialogKey(), machineDialogTimes);
    }

    /// <summary>
    /// True once the showings are used up, not while one is still allowed: with a limit of 3,
    /// openTimes 2 gives false and 3 gives true.
    /// </summary>
    public bool GetNewGameDialogOpenSatisfy() => openTimes >= openTimesLimit;
    public bool GetCurrentMachineOpened() => isCurrentMachineOpened;

    /// <summary>The player is in the machine.</summary>
    public void RefreshCurrentNewMachineOpened(string name)
    {
        // Runs whenever a machine is entered, but writes only at the first match. From then on
        // IsHaveNewMachineOffer is false too.
        if (isCurrentMachineOpened || !IsNewMachine(name)) return;
        isCurrentMachineOpened = true;
        SharedPrefs.SetInt(GetNewDialogOpenedKey(), 1);
    }

    string GetNewDialogKey() => "NewMachine_" + machineName;
    string GetNewDialogOpenedKey() => GetNewDialogKey() + "_opened";

    void Create(Dict section, string list, long end, Func<int, string> id, Func<Dict, Dict> dated)
    {
        var index = 0;
        foreach (var item in DictionaryUtil.GetListValue(section, list) ?? [])
        {
            // Skipped items are counted as well, so an id depends only on the place in the list:
            // after an unusable item 0, the next one still gets number 1.
            var number = index++;
            if (item is not Dict written) continue;
            // The configuration stays as it came: this runs again at each sign-up.
            var entry = written.Copy();
            // The section's end replaces the entry's own and must be in place before dated reads
            // it.
            if (end > 0) entry["EndTime"] = end;
            dated(entry)["EventID"] = id(number);
            var made = EventManager.Instance.CreateQMEvent(entry);
            if (DictionaryUtil.GetDictionaryValue(entry, "Para", "carouselAd") is not { } ad) continue;
            LobbyCarouselAdsMgr.Instance.AddCarouselAdItem(new CarouselAdItem(made,
                ad) { BundleName = machineName + "_ad", AssetBundlePath = machineName + "/Ad/AdItemUI" });
        }
    }
}
