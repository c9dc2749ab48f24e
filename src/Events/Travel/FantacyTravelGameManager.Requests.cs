/*
 * Sends the player's actions to the server. Every request goes through Send, which names the
 * action, lets the reply refresh the manager's state and only then tells the caller. The award
 * requests first check their own flag, so they answer false without asking when it is down.
 */
namespace Events.Travel;

// Each of these answers false, and sends nothing, while another is under way or when nothing waits.
public sealed partial class FantacyTravelGameManager
{
    public bool OpenBox(string boxType, Action<Dict> callBack, Action? failed = null) =>
        Send("OpenBox", new() { ["boxType"] = boxType }, reply =>
        {
            // The reply may bring coins for spare bricks. They count here if the board is closed;
            // if it is open, this does nothing and the showing tells them.
            CountMaterialAward();
            callBack(reply);
        }, failed);

    /// <param name="callBack">Takes the event's section.</param>
    public bool OpenFreeBox(Action<Dict> callBack, Action? failed = null) => Send("OpenFreeBox", [], reply =>
    {
        // Send hands on the whole reply, so the event's section is taken out here. newBox is set
        // before the callback, which may read it.
        var section = GetIndieGameDict(reply)!;
        newBox = DictionaryUtil.GetDictStringByKey(section, "NewBox");
        callBack(section);
    }, failed);

    /// <summary>
    /// Level and node go along as they stand here, so the request names the very node whose award
    /// is shown.
    /// </summary>
    public bool TestCollectNodeAward(Action<Dict> callBack, Action? failed = null) => mShowNodeAward
        && Send("NodeAward", new() { ["nowlevel"] = (long)mNowLevel, ["nownode"] = (long)mNowNode }, callBack, failed);

    public bool TestCollectLevelAward(Action<Dict> callBack, Action? failed = null) =>
        mShowLevelAward && Send("LevelAward", new() { ["nowlevel"] = (long)mNowLevel }, callBack, failed);

    public bool TestCollectFinalAward(Action<Dict> callBack, Action? failed = null) =>
        mShowFinalAward && Send("FinalAward", [], callBack, failed);

    public bool TestCollectLevelBuffAward(int level, Action<Dict> callBack, Action? failed = null) =>
        Send("LevelBuffAward", new() { ["level"] = (long)level }, callBack, failed);

    public bool ExchangeAward(int exchangeType, Action<Dict> callBack, Action? failed = null) =>
        Send("ExchangeAward", new() { ["exchangeType"] = (long)exchangeType }, callBack, failed);

    /// <summary>
    /// The complaint is named after the action: "NodeAward" gives
    /// "TestCollectNodeAward_No_GameNode", while "OpenBox" gives "OpenBox_No_GameNode".
    /// </summary>
    bool Send(string subType, Dict fields, Action<Dict> taken, Action? failed)
    {
        // Take stores the reply here and Settle passes it on, by which time the chests, nodes and
        // flags are up to date.
        Dict answer = [];
        return Play(new()
        {
            Ask = new(fields) { ["subType"] = subType },
            Complaint = subType switch
            {
                "OpenBox" or "ExchangeAward" => subType,
                "OpenFreeBox" => "CollectFreeBox",
                _ => "TestCollect" + subType,
            } + "_No_GameNode",
            Take = (reply, _) => RefreshIndieGameServerData(RefreshScoreAndSendMag(answer = reply)!),
            Settle = success =>
            {
                if (success) taken(answer);
                else failed?.Invoke();
            },
        });
    }
}
