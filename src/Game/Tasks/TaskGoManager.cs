/*
 * Turns the kind of a task, with the first entry of its subtype list, into a move: entering a
 * machine, opening the shop, changing scene or opening an event's window. OnTaskGo picks the
 * route. Events register their windows through AddDoor in one static table, and OnTaskGo finds
 * them there by name, so a window must be registered before the player asks for it; otherwise
 * nothing opens and no error is raised.
 */
using System.Collections.Concurrent;
using Game.Actions;
using Game.Dialogs;
using Game.Features.Kit;
using Game.Slots.Runtime;

namespace Game.Tasks;

/// <summary>Takes the player to where a task can be done.</summary>
public sealed class TaskGoManager
{
    public const string CollectReward = "CollectReward", CompleteFeature = "CompleteFeature", LevelUp = "LevelUp",
    SpinTime = "SpinTime",
        WinTime = "WinTime", UpToLevel = "UpToLevel", Bet = "Bet";

    static readonly ConcurrentDictionary<string, Action> Doors = new();

    TaskGoManager() { }

    public static TaskGoManager Instance => Singleton<TaskGoManager>.getInstance();

    /// <summary>
    /// With no active console the comparison is null != false, so the player counts as being in the
    /// lobby.
    /// </summary>
    static bool InLobby => GameConsole.ActiveGameConsole(false)?.IsInLobby() != false;

    /// <summary>
    /// An event says how its window opens: "MissionPass", "DailyMission", "DiamondChallenge", "WinnerClub",
    /// "FantacyTravelGame" or "BrixaClan". Below its level it does nothing.
    /// </summary>
    public static void AddDoor(string name, Action open)
    {
        if (!Doors.TryAdd(name, open)) throw new ArgumentException($"The door \"{name}\" is taken.");
    }

    /// <returns>False for a kind that has no way of its own.</returns>
    public bool OnTaskGo(string? type, List<object?>? subType)
    {
        if (string.IsNullOrEmpty(type)) return false;
        var first = subType?.FirstOrDefault() as string;
        // Kinds match by a part of their name and the first branch that fits wins:
        // "CollectRewardMachine" would go to a machine, not to CollectReward. Keep the order when
        // adding a kind.
        bool Has(string word) => type.Contains(word, StringComparison.Ordinal);
        void OpenShop() => MonoFun_Slot.OpenShopWithAction("task/" + type);

        if (Has("Machine")) GoToScene(first);
        else if (type is LevelUp or SpinTime or WinTime or UpToLevel or Bet)
        {
            if (InLobby) EventDoor.GoPlay();
        }
        else if (Has("BrixaCard") || Has("LuckyCard")) OpenShop();
        else if (Has("MissionPass")) Open("MissionPass");
        else if (Has("WinnerClub")) Open("WinnerClub");
        else if (Has("FantacyTravelGame"))
            Open(BuffDataManager.Instance.GetBuffNodeByKey("WinnerClub") != null ? "FantacyTravelGame" : "WinnerClub");
        else if (Has(CollectReward))
        {
            if (first is "Store Bonus") OpenShop();
            else if (first is "Hourly Bonus" or "Wheel Bonus" && !InLobby)
                DialogManagerInstance.OpenSceneExchange(new QMAction { owner = this }.SetOwnerName("task"), null,
                    "Lobby");
        }
        else if (Has(CompleteFeature))
        {
            // Removing the spaces gives the door's name: "Daily Mission" opens "DailyMission".
            if (first is "Daily Mission" or "Diamond Challenge") Open(first.Replace(" ", ""));
        }
        else if (Has("BrixaClan")) Open("BrixaClan");
        else return false;
        // True means the kind was recognised, not that something opened: a missing door or a
        // LevelUp task outside the lobby also ends here.
        return true;
    }

    /// <summary>Enters a machine, unless the player is in it.</summary>
    public void GoToScene(string? machineName)
    {
        if (string.IsNullOrEmpty(machineName)) return;
        if (PlayContext.Current.Machine == machineName)
        {
            SlotController.Current?.Stay();
            return;
        }
        if (QMActionManager.getInstance().getAction("OpenSlotMachine") is not { } action) return;
        action.para = new Dict { ["MachineConfigName"] = machineName };
        action.doAction();
    }

    static void Open(string door) => Doors.GetValueOrDefault(door)?.Invoke();
}
