using Events.Contests;
using Game.Slots.Runtime;

namespace Events.Leagues;

public sealed partial class BrixaLeaguesManager
{
    /// <summary>Under which the store has the start of the last season whose end this player has seen.</summary>
    static string Shown => "BrixaLeagueShown" + AccountManager.Instance.uid;

    /// <summary>Closed with the server, but the game ended before it could show how.</summary>
    BrixaLeagues? _unseen;

    /// <summary>The start of the season whose end is being shown.</summary>
    long _closed;

    /// <summary>The season ends a few seconds late here, so that it has surely ended on the server.</summary>
    long _delay;

    /// <summary>The end of the season is being shown, or is about to be.</summary>
    bool mIsSwitch;

    /// <summary>The rows around the player, for the machine's panel.</summary>
    public List<Standing> mSlotUsers { get; private set; } = [];

    public List<Standing> mBrixaLeagueUsers { get; private set; } = [];

    public Standing? mUser { get; private set; }

    /// <summary>The new rank less the old one: negative is a rise.</summary>
    public int IsUpRank { get; private set; }

    /// <summary>The division and the pool of the season that has just been closed.</summary>
    public int OldLevel { get; private set; } = 1;

    public long LastPrizePoolAward { get; private set; }

    public bool IsCanSwitch() => _unseen != null || PointEnter && ServerTime.Now > GetExpireDateTime();

    public override void OnSignupResponse(Dict? reply)
    {
        base.OnSignupResponse(reply);
        if (Record(reply, "brixaLeagueClosed") is { } closed && closed.startTime != SharedPrefs.GetLong(Shown))
            _unseen = closed;
        // A season that ended while the game was closed is shown by the events of "EnterApp".
        mIsSwitch = IsCanSwitch();
    }

    public void ParseBrixaLeagueUsersData(Dict reply) => Guard(() => Read(reply));

    protected override void Read(Dict? reply)
    {
        mScore = 0;
        if (Users(reply) is { } window) TakeWindow(window);
        if (Record(reply) is not { } next) return;
        if (mBrixaLeagues?.startTime == next.startTime) mScore = next.points - mBrixaLeagues.points;
        // Only the switch closes a season in which the player is ranked.
        else if (PointEnter) return;
        Begin(next);
    }

    /// <summary>A push only moves the others: the player's own rise comes with the spin.</summary>
    public void OnKeepAliveData(string text)
    {
        if (Places.Read(text, "points") is not [_, ..] window) return;
        var me = window.Find(static user => user.IsOwn);
        if (mUser != null && (me == null || me.Rank < mUser.Rank || me.Points != mUser.Points)) return;
        (mSlotUsers, mUser) = (window, me);
        Stage.Current.Bus.Send(UsersMsg);
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null)
    {
        if (IsCanSwitch()) OpenDialog(nameof(BrixaLeaguesResultDialog), callback, part: "Result");
        else if (!PointEnter) OpenDialog(nameof(BrixaLeaguesMainDialog), callback);
        else Ask("rank", [], (reply, stays) =>
        {
            if (Users(reply) is { } users) TakeAll(users);
            if (stays) OpenDialog(nameof(BrixaLeaguesMainDialog), callback);
            else callback?.Invoke();
        });
    }

    /// <summary>Called while the season's time is up. Who isn't ranked simply begins the next.</summary>
    public void OnBrixaLeaguesSwitch()
    {
        if (mBrixaLeagues is not { } season || ServerTime.Now <= GetExpireDateTime()) return;
        if (!PointEnter)
        {
            (season.points, season.startTime, season.endTime) = (0, season.startTime + Week, season.endTime + Week);
            OnNextLeaguesStart();
        }
        else if (!mIsSwitch && IsAllBackLoadBundleLoad())
        {
            mIsSwitch = true;
            Stage.Current.Bus.Send(SeasonEndMsg);
            BetweenSpins.Tell(OpenResult);
        }
    }

    /// <summary>Closes the season with the server, and tells whether there was one to close.</summary>
    public void Switch(Action<bool> done)
    {
        var (start, score, level, pool) = _unseen is { } left
            ? (left.startTime, left.points, left.lv, FinalPool(left, 0))
            : (mBrixaLeagues!.startTime, MyScore, Level, FinalPrizePoolAward());
        Ask("switch", new() { ["PrizePoolAward"] = pool }, (reply, _) =>
        {
            if (Record(reply) is not { } next)
            {
                done(false);
                return;
            }
            (OldLevel, LastPrizePoolAward, mIsSwitch, _closed, _unseen) = (level, pool, false, start, null);
            Rewards.HandOver(reply);
            mBrixaLeagueUsers = Users(reply) ?? [];
            (mSlotUsers, mUser) = ([], null);
            Begin(next);
            var player = UserProfile.Instance;
            CloudReport.LogEvent("LeagueResult", new()
            {
                ["score"] = score, ["division"] = level, ["lv"] = player.lv, ["vipLv"] = player.vipLevel,
                ["rank"] = mBrixaLeagueUsers.Find(static user => user.IsOwn)?.Rank ?? 0, ["coins"] = player.coin,
                ["purchase"] = QMConfig.Instant.GetDoubleValue(0, "GroupConfig", "cumulativePayment"),
            });
            OnNextLeaguesStart();
            done(true);
        });
    }

    /// <summary>The end of the season has been shown, and doesn't show again.</summary>
    public void Remember()
    {
        SharedPrefs.SetLong(Shown, _closed);
        SharedPrefs.Save();
    }

    void OpenResult()
    {
        // The player may have closed the season by himself meanwhile.
        if (IsCanSwitch()) OpenDialog(nameof(BrixaLeaguesResultDialog), part: "Result");
    }

    static void OnNextLeaguesStart() => Stage.Current.Bus.Send(NextSeasonMsg);

    static List<Standing>? Users(Dict? reply) =>
        Places.Read(reply?.GetValueOrDefault("brixaLeagueUsers") as string, "points");

    static BrixaLeagues? Record(Dict? reply, string key = "brixaLeagues") =>
        reply?.GetValueOrDefault(key) is string { Length: > 0 } text ? Json.ToObject<BrixaLeagues>(text) : null;

    void Begin(BrixaLeagues season)
    {
        if (_delay == 0) _delay = 1000 * Stage.Current.Random.Next(5, 8);
        season.endTime += _delay;
        mBrixaLeagues = season;
    }

    void TakeWindow(List<Standing> window)
    {
        var me = window.Find(static user => user.IsOwn);
        IsUpRank = me != null && mUser != null ? me.Rank - mUser.Rank : 0;
        (mSlotUsers, mUser) = (window, me);
        if (IsUpRank < 0) CloudReport.LogEvent("LeagueRankUp", new() { ["rank"] = me!.Rank });
        Stage.Current.Bus.Send(UsersMsg);
    }

    void TakeAll(List<Standing> users)
    {
        mBrixaLeagueUsers = users;
        var first = Math.Min(users.FindIndex(static user => user.IsOwn) - 1, users.Count - 4);
        TakeWindow([.. users.Skip(Math.Max(0, first)).Take(4)]);
    }

    /// <param name="answered">
    /// Takes the reply, and whether the player is still where he has tapped. After a failure that comes when he has it
    /// sent again.
    /// </param>
    void Ask(string path, Dict body, Action<Dict?, bool> answered)
    {
        if (IsRequesting) return;
        IsRequesting = true;
        var wait = new AnswerWait(path == "rank" ? 5 : 60);
        var request = new BaseWebRequest($"{QMConfig.getAccountURL()}brixaLeagues/{path}", body,
            new CallbackResponse());
        request.SetRequestCallBack(new RequestCallback((reply, success) =>
        {
            IsRequesting = false;
            if (success) answered(reply, wait.Stays);
            wait.End();
        }));
        request.Send();
    }
}
