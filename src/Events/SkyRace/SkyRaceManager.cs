using System.Runtime.CompilerServices;
using Events.Contests;
using Game.Actions.Conditions;
using Game.Slots.Runtime;

namespace Events.SkyRace;

/// <param name="number">The lane.</param>
/// <param name="addLv">Levels gained in this race.</param>
public sealed record SkyRaceUser(string uid, string name, string url, string frameUrl, int number, int addLv, int rank);

/// <summary>A race of five planes that fly by the levels their players gain. The server runs it.</summary>
public sealed class SkyRaceManager() : ContestManager(Key)
{
    public const string Key = "SkyRace", ChangedMsg = "OnSkyRaceRequestMsg";

    /// <summary>Under which the store has the "id" of the last race whose end this player has seen.</summary>
    static string Shown => "SkyRaceShown" + AccountManager.Instance.uid;

    Dict mSkyRaceData = [], mSkyRacelLastLv = [];

    /// <summary>The planes are known as they were when the race ended: nothing has to be asked to show that.</summary>
    bool _ended;

    public static SkyRaceManager Instance => Singleton<SkyRaceManager>.getInstance();

    /// <summary>By lane.</summary>
    public List<SkyRaceUser> mSkyRaceUsers { get; private set; } = [];

    public bool Over => DictionaryUtil.GetBoolByKey(mSkyRaceData, "over", true);

    /// <summary>The race has ended, and the player is yet to see how.</summary>
    public bool HasResult => Over && RaceId != 0 && RaceId != SharedPrefs.GetLong(Shown);

    /// <summary>No other race begins: nobody could finish it in the hours that are left.</summary>
    public bool IsClosed =>
        Over && !HasResult && GetExpireDateTime() - ServerTime.Now < TimeSpan.FromHours(Number("LastStart"));

    long RaceId => DictionaryUtil.GetLongByKey(mSkyRaceData, "id");

    public bool Fail => DictionaryUtil.GetBoolByKey(mSkyRaceData, "Fail");

    public int Rank => DictionaryUtil.GetIntByKey(mSkyRaceData, "rank");

    public int TargetLv => DictionaryUtil.GetIntByKey(mSkyRaceData, "targetLv");

    /// <summary>Of the race that the player may start after this one: a new level may have changed it.</summary>
    public int NextTargetLv => DictionaryUtil.GetIntByKey(mSkyRaceData, "nextTargetLv", TargetLv);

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
        ConditionTable.Test("SkyRaceOpen", static () => !Instance.IsClosed);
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

    /// <summary>Shows the race or its result; without either it starts one, while there is time for it.</summary>
    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        if (IsRequesting || !IsGameReady()) return;
        if (_ended) Show();
        else if (IsClosed) OpenDialog(nameof(SkyRaceActivityDialog), callback, part: "Activity");
        else Ask(new AnswerWait(), stays =>
        {
            // A result that has been seen elsewhere meanwhile leaves nothing to show.
            if (stays && (!Over || HasResult)) Show();
            else callback?.Invoke();
        });

        void Show() => OpenDialog(nameof(SkyRaceMainDialog), callback);
    }

    /// <summary>Nobody has tapped for the result, so it breaks into nothing.</summary>
    public void OpenResult()
    {
        if (!HasResult || IsRequesting || !IsGameReady()) return;
        if (_ended) BetweenSpins.Announce(ShowResult);
        else Ask(null, _ => BetweenSpins.Announce(ShowResult));
    }

    void ShowResult()
    {
        // The player may have it open by then.
        if (HasResult && !DialogManager.IsOpen<SkyRaceMainDialog>()) OpenDialog(nameof(SkyRaceMainDialog));
    }

    /// <param name="wait">Null when the player hasn't tapped.</param>
    /// <param name="taken">The race is known now; hears whether the player is still where he has tapped.</param>
    void Ask(AnswerWait? wait, Action<bool> taken)
    {
        IsRequesting = true;
        var request = new BaseWebRequest(QMConfig.getAccountURL() + "skyrace",
            Over && !HasResult ? new Dict { ["start"] = true } : [], new CallbackResponse());
        request.SetRequestCallBack(new RequestCallback((reply, success) =>
        {
            IsRequesting = false;
            // The invitation leaves as the answer is read.
            var stays = wait?.Stays == true;
            if (success) Take(reply, () => taken(stays));
            wait?.End();
        }));
        request.Send();
    }

    void Take(Dict? reply, Action taken)
    {
        if (DictionaryUtil.GetDictStringByKey(reply, "ErrorMsg") is { Length: > 0 } error)
        {
            CloudReport.LogCodeException(error);
            INotices.Current.OpenNetworkError(null);
            return;
        }
        Rewards.HandOver(reply);
        Guard(() => Read(reply));
        _ended = HasResult;
        taken();
    }

    /// <summary>The result has been shown: the next tap starts a new race.</summary>
    public void Forget()
    {
        _ended = false;
        // At once, lest a killed game shows it again.
        SharedPrefs.SetLong(Shown, RaceId);
        SharedPrefs.Save();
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
