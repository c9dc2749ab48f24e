/*
 * Opens the event's dialogs and turns the manager's fields into the texts and animator triggers
 * that its views play. The dialogs for play go through OpenOnce, which keeps a screen from being
 * stacked on itself. The trigger methods weigh an order against mNowLevel or mNowNode, or look up
 * an urn's state or a cell's key. They read and change nothing, so a view has to ask again after
 * the server's data has been refreshed.
 */
using System.Globalization;

namespace Events.PickAdventure;

// The event's dialogs, and the clips by which levels, rooms, urns and cells show their state. Orders count from 1.
public sealed partial class SecPickGameManager
{
    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenOnce(nameof(SecPickGameMainPanelDIalog), "Main", callback);

    /// <summary>
    /// The order is stored before the dialog opens, since from then on
    /// GetGameLevelAniTriggerByOrder answers "doing" for the present level instead of "unlock".
    /// </summary>
    public void OpenIndieGameLevelDialog(int order)
    {
        SecPickGameUnlockLevel = order;
        // Who leaves while the last eye still shows finds the award due on the track.
        OpenOnce(nameof(SecPickGameLevelDIalog), FormattableString.Invariant($"Level{order}"),
            () => CheckShowNodeAward());
    }

    public void OpenIndieGameLevelAwardDialog(Action? callBack = null) => Open("LevelAward", callBack);
    public void OpenIndieGameFinalAwardDialog(Action? callBack = null) => Open("FinalAward", callBack);
    public void OpenIndieGameBuffDialog(Action? callBack = null) => Open("Buff", callBack);
    public void OpenSecPickGameBuyACatDialog(Action? callBack = null) => Open("BuyACat", callBack);
    public void OpenSecPickGameCatDialog(Action? callBack = null) => Open("Cat", callBack);
    public void OpenSecPickGameRespinDialog(Action? callBack = null) => Open("Respin", callBack);

    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice("SecPickGameStartDialog", callback);

    public override void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) =>
        OpenOverSpinCountNotice("SecPickGameKeyOverSpinCountDialog", callback);

    void Open(string part, Action? closed = null) => OpenOnce($"{Key}{part}Dialog", part, closed);

    /// <summary>The track and the level both watch for what is due.</summary>
    void OpenOnce(string screen, string part, Action? closed)
    {
        // If the screen is there already, closed runs at once, so a caller that waits for it still
        // goes on.
        if (DialogManager.Find(screen) != null) closed?.Invoke();
        else OpenDialog(screen, closed, part: part);
    }

    /// <summary>
    /// Once the last room is done mNowNode is beyond the count; Min then gives "5/5" and not "6/5".
    /// </summary>
    public string GetSecPickGameNodeProgressText() =>
        FormattableString.Invariant($"{Math.Min(mNowNode, mNowLevelNodeCount)}/{mNowLevelNodeCount}");

    public string GetmCatCountText(string format) =>
        string.Format(CultureInfo.InvariantCulture, format == "" ? "{0}" : format, mCatCount);

    /// <summary>
    /// With mNowLevel at 3, order 4 gives "lock", 3 gives "doing" or "unlock", and 2 and 1 give
    /// "done".
    /// </summary>
    public string GetGameLevelAniTriggerByOrder(int order) =>
        State(order - mNowLevel, order == SecPickGameUnlockLevel ? "doing" : "unlock", "done");

    /// <summary>
    /// On reaching level 3, order 3 plays "lock_doing", order 2 "doing_done" and order 1 stays
    /// "done".
    /// </summary>
    public string GetGameLevelSwitchAniTriggerByOrder(int order) =>
        State(order - mNowLevel, "lock_doing", "doing_done");
    public string GetLevelNodeAniTriggerByOrder(int order) => State(order - mNowNode, "doing", "done");
    public string GetLevelNodeSwitchAniTriggerByOrder(int order) => State(order - mNowNode, "doing", "doing_done");

    static string State(int ahead, string present, string justLeft) => ahead switch
    {
        > 0 => "lock",
        0 => present,
        -1 => justLeft,
        _ => "done",
    };

    /// <summary>
    /// An order beyond the list also reads as 0, and so as "lock".
    /// </summary>
    public string GetNodePickItemAniTriggerByOrder(int order) =>
        GetmNowPickDataListValueByOrder(order) == 0 ? "lock" : "done";

    public string GetNodePickItemSubAniTriggerByOrder(int order) => GetmNowPickDataListValueByOrder(order) switch
    {
        Blocked => SecPickGamePickItemUI.Pharaoh,
        Chased or Opened => SecPickGamePickItemUI.Empty,
        _ => "lock",
    };

    /// <summary>
    /// RefreshIndieGameServerData sets both maps together, so the backup exists whenever the map
    /// does. The first map is its own backup, which makes its cells "idle" and not "in".
    /// </summary>
    public string GetSymbolAniTriggerByIndex(string index) =>
        mSymbolMap?.ContainsKey(index) != true ? "hide" : mSymbolMapBackUp!.ContainsKey(index) ? "idle" : "in";
}
