using System.Collections;

namespace Events.PickAdventure;

public sealed partial class SecPickGameManager
{
    /// <summary>Seconds after which the next pick may begin, even if the last one's urn has gone.</summary>
    const double LongestPick = 3;

    /// <summary>No urn takes a tap while the room changes.</summary>
    public bool mDisablePick;

    /// <param name="callBack">Takes "pickResult".</param>
    public void DoPick(int pickPos, Action<Dict?> callBack)
    {
        if (IsRequesting) return;
        if (!HasGameCard())
        {
            OpenIndieGameBuffDialog();
            return;
        }
        PlayCard(Ask("DoPick", new() { ["pickPos"] = pickPos, ["nowNode"] = mNowNode, ["nowLevel"] = mNowLevel },
            LongestPick, (_, section) =>
            {
                RefreshIndieGameServerData(section);
                callBack(DictionaryUtil.GetDictionaryValue(section, "pickResult"));
            }));
    }

    /// <summary>The pick has been shown; a dash that it has finished may speak up now.</summary>
    public void OnPickEnd()
    {
        IsRequesting = false;
        CheckShowDashDialog();
    }

    public void DoGiveUp(Action? callBack) => Play(Ask("DoGiveUp", new() { ["giveUp"] = true }, 0.6, (_, section) =>
    {
        ReadRoom(section);
        callBack?.Invoke();
        Bus.Send(SecPickMsg.GiveUp);
    }));

    /// <param name="callBack">Takes the reply while the finished level still is the present one.</param>
    /// <returns>Whether it was asked for.</returns>
    public bool TestCollectLevelAward(Action<Dict> callBack, Action? failed = null) =>
        CheckLevelAward() && Collect(LevelAward_Key, failed, (reply, section) =>
        {
            callBack(reply);
            RefreshIndieGameServerData(section);
        });

    /// <param name="callBack">Takes the reply when the new round has begun.</param>
    /// <returns>Whether it was asked for.</returns>
    public bool TestCollectFinalAward(Action<Dict> callBack, Action? failed = null) =>
        GetLevelCount() < mNowLevel && Collect(FinalAward_Key, failed, (reply, section) =>
        {
            RefreshIndieGameServerData(section);
            callBack(reply);
        });

    bool Collect(string award, Action? failed, Action<Dict, Dict> take) =>
        Play(Ask("TestCollect" + award, new() { ["nowlevel"] = mNowLevel, ["collectAward"] = award }, 1.2, take,
            failed));

    /// <param name="busy">Seconds after the reply in which no other move begins.</param>
    Move Ask(string name, Dict fields, double busy, Action<Dict, Dict> take, Action? failed = null) => new()
    {
        Ask = fields,
        Take = take + ((_, _) => SendIndieGameKeyCountChangeMsg()),
        Show = (_, _) => Rest(busy),
        Complaint = name + "_No_GameNode",
        Settle = success =>
        {
            if (!success) failed?.Invoke();
        },
    };

    static IEnumerator Rest(double seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    /// <summary>The level's last room is done, and its award not yet collected.</summary>
    public bool CheckLevelAward() => mNowLevelNodeCount < mNowNode;

    public bool CheckShowNodeAward() => Announce(!mRespinChance && CheckLevelAward(), SecPickMsg.LevelAward);
    public bool CheckFinalAward() => Announce(GetLevelCount() < mNowLevel, SecPickMsg.FinalAward);

    static bool Announce(bool due, string message)
    {
        if (due) Bus.Send(message);
        return due;
    }

    public bool CheckRespinLevel(int order)
    {
        if (order != mNowLevel || !mRespinChance) return false;
        OpenSecPickGameRespinDialog();
        return true;
    }

    public void OnCollectSecPickGameRespinWin(Dict? userData, bool ok)
    {
        if (ok && RefreshScoreAndSendMag(userData) is { } section) RefreshIndieGameServerData(section);
        else IsRequesting = false;
    }

    public static void OnSecPickGameRespinEnd() => Later.After(1, static () => Bus.Send(SecPickMsg.SwitchLevel));
}
