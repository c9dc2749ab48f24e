/*
 * Keeps one JackpotRoom per machine and feeds it from two sources: configuration levels after
 * signup, and pools pushed by the server. A push enters through OnMessageReceive and ends in
 * Receive, which parses it, hands the pools to the rooms and then sends bus messages to a running
 * game. Separately, DealBackEndJackpotWin fills the list of shared wins from a spin's reply, and
 * GetFirstBackEndWin reads it until it is cleared or refilled. Rooms appear on first use, so
 * levels and pools may arrive in either order.
 */
using System.Globalization;

namespace Game.Slots.Data;

/// <summary>A shared jackpot that the player's spin won, as the server decided.</summary>
public readonly record struct BackEndWinData(int index, long coins);

/// <summary>
/// The jackpot rooms of all machines, what the server pushes about them, and the shared jackpots won by the last spin.
/// </summary>
public sealed class JackpotData : KeepAliveHandler
{
    public const string jkptData = "jkptData";
    public const string jkptWin = "jkptWin";
    public const string JackpotRefresh = "JackpotRefresh";
    public const string JackpotWinNotification = "JackpotWinNotification";

    public readonly Dictionary<string, JackpotRoom> jackpotRooms = [];
    public readonly List<JackpotServerData> jackpotServerDatas = [];
    public readonly List<JackpotWinData> notifcations = [];
    public readonly List<BackEndWinData> backEndJackpotWin = [];
    /// <summary>
    /// Holds the last pools that were parsed; a push without pools leaves it as it was, while
    /// jackpotServerDatas is emptied by each push.
    /// </summary>
    public Dict? jackpotDatasDict;
    public List<object?>? notifcationObjList;

    internal JackpotData() { }

    public static JackpotData Instance => Services.Jackpots;

    private static SlotServices Services => SlotServices.Current;

    public void OnSignupResponse() => SetJackpotLevelData();

    /// <summary>A machine's new levels take the place of its old ones.</summary>
    public void SetJackpotLevelData()
    {
        foreach (var (machine, levels) in DictionaryUtil.GetDictionaryValue(Services.Config, "Jackpot") ?? [])
        {
            // A machine whose entry is no list is skipped and keeps its former levels.
            if (levels is not List<object?> list) continue;
            var known = GetJackpotRoomByMachineName(machine).jackpotLevelDataList;
            known.Clear();
            // An entry that yields no object still takes a place, because a level's position is
            // the jackpot index by which the room also reads the pools.
            known.AddRange(list.Select(l => Utilities.DictionaryToObject<JackpotLevelData>(l as Dict)
                ?? new JackpotLevelData()));
        }
    }

    /// <summary>An unknown machine gets an empty room.</summary>
    public JackpotRoom GetJackpotRoomByMachineName(string name)
    {
        if (!jackpotRooms.TryGetValue(name, out var room)) jackpotRooms[name] = room = new JackpotRoom(name);
        return room;
    }

    /// <summary>That of the running machine; null outside machines.</summary>
    public JackpotRoom? GetCurrentJackpotRoom() =>
        Services.RunningMachine == "" ? null : GetJackpotRoomByMachineName(Services.RunningMachine);

    public List<JackpotLevelData>? GetJackpotLevelDataListByMachine(MachineConfig? machineConfig) =>
        Room(machineConfig?.name)?.jackpotLevelDataList;
    public JackpotLevelData? GetGrandJackpotLevelDataByMachine(MachineConfig? machineConfig) =>
        GetJackpotLevelDataListByMachine(machineConfig)?.FirstOrDefault();
    public bool HasJackPot(string name) => Room(name)?.HasJackPot() ?? false;
    /// <summary>
    /// A room can have pools before it has levels; the list pattern then fails and the answer is
    /// false.
    /// </summary>
    public bool ShowLobbyTitle(string name) =>
        HasJackPot(name) && Room(name)!.jackpotLevelDataList is [{ ShowLobbyTitle: true }, ..];
    public bool HasCommonJackpot(string name) => Room(name)?.isBackEndJackport() ?? false;

    /// <summary>
    /// Three conditions must hold: the player's level has reached the configured one (10 if none is
    /// set), pools have been pushed, and the first jackpot asks for the choice.
    /// </summary>
    public bool ShowSelectBetDialog(string name) =>
        Services.Player.lv >= DictionaryUtil.GetLongValue(Services.GroupConfig, 10L, "jbetopenlevel")
            && HasJackPot(name) && Room(name)!.OpenBetSelect();

    public void OnConnected() { }
    public void OnDisconnected() { }

    /// <summary>Handled on a later turn of the main thread.</summary>
    public void OnMessageReceive(Dict data)
    {
        if (SlotServices.InGame) Stage.Current.Post(() => Receive(data));
        else Receive(data);
    }

    /// <summary>Takes the shared jackpots out of a spin's reply.</summary>
    public void DealBackEndJackpotWin(Dict? userData)
    {
        // Emptied first, so that a reply without shared jackpots doesn't leave the wins of an
        // earlier spin.
        backEndJackpotWin.Clear();
        foreach (var (index, coins) in DictionaryUtil.GetDictionaryValue(userData, "JackpotWin") ?? [])
            if (int.TryParse(index, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level))
                backEndJackpotWin.Add(new BackEndWinData(level, Utilities.CastValueLong(coins)));
        // Sorted by number, as GetFirstBackEndWin takes the head of the list: keys "2" and "0" end
        // up as 0, 2, and the grand jackpot's coins are answered.
        backEndJackpotWin.Sort((a, b) => a.index.CompareTo(b.index));
    }

    /// <summary>The coins of the biggest one; 0 without any.</summary>
    public long GetFirstBackEndWin() => backEndJackpotWin.Count > 0 ? backEndJackpotWin[0].coins : 0;

    public void ClearBackEndWinInfo() => backEndJackpotWin.Clear();

    /// <summary>
    /// Unlike GetJackpotRoomByMachineName this only looks: asking about an unknown machine adds no
    /// room.
    /// </summary>
    private JackpotRoom? Room(string? name) => string.IsNullOrEmpty(name) ? null : jackpotRooms.GetValueOrDefault(name);

    private void Receive(Dict data)
    {
        try
        {
            jackpotServerDatas.Clear();
            if (DictionaryUtil.GetStringValue(data, "", jkptData) is { Length: > 0 } pools)
            {
                // The pools come as JSON text inside the message, so they need a parse of their
                // own.
                jackpotDatasDict = Json.Parse(pools) as Dict;
                foreach (var (machine, pool) in jackpotDatasDict ?? [])
                    jackpotServerDatas.Add(new JackpotServerData(machine, pool as List<object?>));
            }
            notifcations.Clear();
            if (DictionaryUtil.GetStringValue(data, "", jkptWin) is { Length: > 0 } wins)
            {
                notifcationObjList = Json.Parse(wins) as List<object?>;
                // OfType drops entries that are no dictionaries, nulls included, so Parse has no
                // null to answer here.
                notifcations.AddRange((notifcationObjList ?? []).OfType<Dict>().Select(w => JackpotWinData.Parse(w)!));
            }
            // Rooms are touched only after both texts are parsed; a parse that throws leaves their
            // pools unchanged. A room in the middle of a spin holds the new pools back until its
            // end.
            foreach (var pool in jackpotServerDatas) GetJackpotRoomByMachineName(pool.name!).SetJackpotServerData(pool);
            if (!SlotServices.InGame) return;
            if (jackpotServerDatas.Count > 0) Stage.Current.Bus.Send(JackpotRefresh);
            if (!Services.Player.ShowJkptWin) return;
            // The player's own win is left out by comparing user ids.
            foreach (var win in notifcations)
                if (win.user != Services.Player.uid) Stage.Current.Bus.Send("ShowComJkptWinPanelMsg", win);
        }
        catch (Exception e)
        {
            Services.Report("JackpotData:" + e.Message);
        }
    }
}
