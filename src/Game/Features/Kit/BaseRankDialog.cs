using Engine.Animation;
using Engine.Controls;
using Engine.Graphics;
using Game.Dialogs;

namespace Game.Features.Kit;

/// <summary>
/// An event's leaderboard, for screens that extend "EventRanks": podium, prize pool, the standings with the player's
/// own row, and the prizes. These stand in the event's configuration under its key with "RankReward", by room.
/// </summary>
public class BaseRankDialog : UIDialog
{
    public const string roomType_Key = "roomType", Users_Key = "Users";
    const string Board = "ContentPanel/LeaderboardPanel", Prizes = "ContentPanel/PrizePanel";

    [Child(Board + "/List")] ListView mRankLoopListView = null!;
    [Child(Prizes + "/List")] ListView mRewardLoopListView = null!;
    [Child(Board + "/MyItem")] Node myItem = null!;
    [Child(Board + "/WaitMask")] Label waitMask = null!;
    [Child("ContentPanel/RewardPanel")] Node tip = null!;
    [Child("ContentPanel/PrizePoolPanel/Coins/Text")] IncreaseText pool = null!;

    List<RankPrize> _prizes = [];
    readonly Dictionary<Node, Standing> _rows = [];
    Standing? _tipped;
    Motion? _tipTime;

    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    /// <summary>The key under which a row has its points.</summary>
    public string points = "score";

    /// <summary>The message that tells of a new prize pool.</summary>
    public string poolMessage = "OnUpdateTotalCoinsMsg";

    /// <summary>The prize pool, which the event learns by push.</summary>
    protected virtual long TotalCoins => 0;

    /// <summary>Under which the server knows the standings.</summary>
    protected virtual string GameType => Key;

    string Key => LiveEvents.Find(feature)?.GetIndieGame_Key() ?? feature;

    public override void InitUI()
    {
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/TabRanks", () => ShowTab(prizes: false));
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/TabPrizes", () => ShowTab(prizes: true));
        mRankLoopListView.Scrolled.Add(_ => ShowTip(null));
        if (LiveEvents.Find(feature) is { } game)
            CountdownText.Start(Node, "Top/Time/Text", game.GetExpireDateTime(), form: TimeForm.DaysUpper);
        Listen(poolMessage, OnUpdateTotalCoins);
        OnUpdateTotalCoins();
        ShowTab(prizes: false);
        Fill(myItem, Standing.Unranked);
        SendGameRankRequest();
    }

    public virtual void SendGameRankRequest() => new GetGameRankRequest(GameType,
        new RequestCallback((reply, success) =>
    {
        if (Destroyed) return;
        if (success) Show(reply);
        else ShowFailure();
    })).Send();

    public virtual void OnUpdateTotalCoins()
    {
        ShowPool(pool);
        if (_prizes.Count > 0) mRewardLoopListView.Refresh();
    }

    protected virtual void ShowPool(IncreaseText text) => text.SetTo(TotalCoins);

    protected virtual List<object?>? PrizeTable(string room) =>
        QMConfig.Instant.GetListValue(Key, Key + "RankReward", room, "RewardList");

    /// <summary>For what else the reply with the standings holds.</summary>
    protected virtual void OnAnswered(Dict? reply) { }

    /// <summary>Adds to a row of the standings or a place on the podium.</summary>
    protected virtual void Adorn(Node row, Standing who) { }

    /// <summary>Adds to a row of the prizes.</summary>
    protected virtual void Adorn(Node row, RankPrize prize) { }

    protected void ShowFailure() => waitMask.Text = "The standings can't be shown now.";

    void Show(Dict? reply)
    {
        var room = DictionaryUtil.GetDictStringByKey(reply, roomType_Key);
        var users = (DictionaryUtil.GetListValue(reply, Users_Key) ?? []).OfType<Dict>()
            .Select(row => Standing.Read(row, points)).ToList();
        Show(users, RankPrize.Read(PrizeTable(room)));
        OnAnswered(reply);
    }

    protected void Show(List<Standing> users, List<RankPrize> prizes)
    {
        waitMask.Node.ActiveSelf = false;
        _prizes = prizes;
        Fill(myItem, users.FindLast(static user => user.IsOwn) ?? Standing.Unranked);
        foreach (var user in users.Take(3))
        {
            if (Node.Find($"ContentPanel/Podium/Place{user.Rank}/Who") is not { } place) continue;
            place.ActiveSelf = true;
            StandingUI.Show(place, user);
            Adorn(place, user);
        }
        var listed = Math.Min(users.Count, QMConfig.Instant.GetIntValue(users.Count, Key, "TopCount"));
        mRankLoopListView.Fill(listed, (list, index) =>
        {
            var row = list.NewRow("RankItem");
            row.Node.Get<Image>()!.Style = users[index].IsOwn ? "rowOwn" : "rowStay";
            Fill(row.Node, users[index]);
            return row;
        });
        mRewardLoopListView.Fill(_prizes.Count, (list, index) =>
        {
            var row = list.NewRow("RewardItem");
            StandingUI.Show(row.Node, _prizes[index], TotalCoins);
            Adorn(row.Node, _prizes[index]);
            return row;
        });
    }

    void Fill(Node row, Standing who)
    {
        if (!_rows.ContainsKey(row))
            row.OnCalmTap("BtnBox", () => ShowTip(_tipped == _rows[row] ? null : row));
        _rows[row] = who;
        StandingUI.Show(row, who, PrizeOf(who) != null);
        Adorn(row, who);
    }

    RankPrize? PrizeOf(Standing who) => _prizes.Find(prize => prize.First <= who.Rank && who.Rank <= prize.Last);

    /// <summary>What the player of a row would win now, beside its chest for five seconds.</summary>
    void ShowTip(Node? row)
    {
        _tipped = row == null ? null : _rows[row];
        tip.ActiveSelf = _tipped != null;
        _tipTime?.Kill();
        if (_tipped == null || PrizeOf(_tipped) is not { } prize) return;
        tip.WorldPosition = tip.WorldPosition with { Y = row!.Find("BtnBox")!.WorldPosition.Y };
        StandingUI.Show(tip, prize, TotalCoins);
        _tipTime = this.After(5, () => ShowTip(null));
    }

    void ShowTab(bool prizes)
    {
        ShowTip(null);
        MonoFun.ShowOnOff(Node.Find("ContentPanel/TabRanks"), !prizes);
        MonoFun.ShowOnOff(Node.Find("ContentPanel/TabPrizes"), prizes);
        Node.Turn(Board, !prizes);
        Node.Turn(Prizes, prizes);
    }
}
