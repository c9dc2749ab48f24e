using System.Runtime.CompilerServices;
using Events.Contests;
using Game.Actions.Conditions;

namespace Events.SkyRace;

/// <param name="number">The lane.</param>
/// <param name="addLv">Levels gained in this race.</param>
public sealed record SkyRaceUser(string uid, string name, string url, string frameUrl, int number, int addLv, int rank);

/// <summary>A race of five planes that fly by the levels their players gain. The server runs it.</summary>
public sealed class SkyRaceManager() : ContestManager(Key)
{
    public const string Key = "SkyRace", ChangedMsg = "OnSkyRaceRequestMsg";

    Dict mSkyRaceData = [], mSkyRacelLastLv = [];

    public static SkyRaceManager Instance => Singleton<SkyRaceManager>.getInstance();

    /// <summary>By lane.</summary>
    public List<SkyRaceUser> mSkyRaceUsers { get; private set; } = [];

    public bool Over => DictionaryUtil.GetBoolByKey(mSkyRaceData, "over", true);

    /// <summary>The race has ended, and the player is yet to see how.</summary>
    public bool HasResult => Over && mSkyRaceData.ContainsKey("Fail");

    public bool Fail => DictionaryUtil.GetBoolByKey(mSkyRaceData, "Fail");

    public int Rank => DictionaryUtil.GetIntByKey(mSkyRaceData, "rank");

    public int TargetLv => DictionaryUtil.GetIntByKey(mSkyRaceData, "targetLv");

    public int AddLv => DictionaryUtil.GetIntByKey(mSkyRaceData, "addLv");

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<SkyRaceManager>(signUp: 42, spin: (12, 15));
        ActionTable.Dialog("OpenSkyRaceActivityDialog", nameof(SkyRaceActivityDialog),
            static () => Instance.Bundle("Activity"));
        ActionTable.Dialog("OpenSkyRaceSettlementDialog", "SkyRaceSettlementDialog",
            static () => Instance.Bundle("Settlement"), atOnce: true);
        ConditionTable.Test("SkyRaceFail", static () => Instance.Fail);
    }

    /// <summary>The levels with which a racer was last shown.</summary>
    public int GetLastLv(string uid) => DictionaryUtil.GetIntByKey(mSkyRacelLastLv, uid);

    /// <summary>What lies in the box of a place, from 0.</summary>
    public List<AwardNode> Box(int index)
    {
        var awards = AwardNodeManager.RewardObjectListToAwardNode(
            DictionaryUtil.GetListValue(Template, "RewardList")?.ElementAtOrDefault(index) as List<object?>);
        awards.Find(static award => award.Type == "Coins")?.Count *= DictionaryUtil.GetLongByKey(mSkyRaceData,
            "awardCoin");
        return awards;
    }

    /// <summary>Shows the race or its result; without either it starts one.</summary>
    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        if (IsRequesting || !IsGameReady()) return;
        IsRequesting = true;
        var request = new BaseWebRequest(QMConfig.getAccountURL() + "skyrace",
            Over && !HasResult ? new Dict { ["start"] = true } : [], new CallbackResponse());
        request.SetRequestCallBack(new RequestCallback((reply, success) =>
        {
            IsRequesting = false;
            if (!success || Ended) return;
            if (DictionaryUtil.GetDictStringByKey(reply, "ErrorMsg") is { Length: > 0 } error)
            {
                CloudReport.LogCodeException(error);
                INotices.Current.OpenNetworkError(null);
                return;
            }
            Rewards.HandOver(reply);
            Guard(() => Read(reply));
            // A result that has been seen elsewhere meanwhile leaves nothing to show.
            if (Over && !HasResult) callback?.Invoke();
            else OpenDialog(nameof(SkyRaceMainDialog), callback);
        }));
        request.Send();
    }

    /// <summary>The result has been shown: the next tap starts a new race.</summary>
    public void Forget()
    {
        mSkyRaceData.Remove("Fail");
        Stage.Current.Bus.Send(ChangedMsg);
    }

    protected override void Read(Dict? reply)
    {
        if (Section(reply, Key) is not { } race) return;
        mSkyRaceData = race;
        if (race.GetValueOrDefault("userList") is string users)
        {
            mSkyRaceUsers = [.. Json.ToObject<List<SkyRaceUser>>(users)!.OrderBy(static user => user.number)];
            mSkyRacelLastLv = Json.ParseDict(DictionaryUtil.GetDictStringByKey(race, "lastLv")) ?? [];
        }
        Stage.Current.Bus.Send(ChangedMsg);
    }
}
