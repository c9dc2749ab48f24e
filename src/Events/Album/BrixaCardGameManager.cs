using Events.Album.Model;

namespace Events.Album;

/// <summary>
/// The card album. The server books cards at once and tells its whole stock with every change; the album shows that
/// stock less the packs that are still to be opened, so nothing is counted twice or lost.
/// </summary>
public sealed partial class BrixaCardGameManager : IndieGameBase_T0
{
    public const string PackPoint = "CheckNewCardPackage";

    readonly List<QMEvent> mCardEvents = [];
    Dict _stock = [];

    public static BrixaCardGameManager Instance => Singleton<BrixaCardGameManager>.getInstance();

    public string SeasonName { get; private set; } = "";

    /// <summary>The machines have announced the album today: once is enough, however often the game opens.</summary>
    public static bool ToldBesideReels
    {
        get => SharedPrefs.GetLong("AlbumToldBesideReels") == GroupConfig.NextDay;
        set => SharedPrefs.SetLong("AlbumToldBesideReels", value ? GroupConfig.NextDay : 0);
    }

    /// <summary>Empty until the server has sent one.</summary>
    public BrixaCardGameLevelInfo Season { get; private set; } = new();

    /// <summary>The lucky cards that the challenge has shown; it climbs from there.</summary>
    public int HistroyCollectedLuckyCard { get; set; }

    /// <summary>Packs that wait to be shown, oldest first.</summary>
    public IReadOnlyList<QMEvent> Packs => mCardEvents;

    public static bool IsGuideEnd
    {
        get => SharedPrefs.GetInt("IsGuideEnd", 0) == 1;
        set => SharedPrefs.SetInt("IsGuideEnd", value ? 1 : 0);
    }

    public static bool IsShowRuleRedPoint
    {
        get => SharedPrefs.GetInt("IsShowRuleRedPoint", 1) == 1;
        set => SharedPrefs.SetInt("IsShowRuleRedPoint", value ? 1 : 0);
    }

    /// <summary>Those of an ended season, and of a pack that is shown again, have left the history.</summary>
    public static int NewHistoryItemCount
    {
        get => Math.Min(SharedPrefs.GetInt("NewHistoryItemCount", 0), Instance.Season.brixaCardHistoryList.Count);
        set
        {
            SharedPrefs.SetInt("NewHistoryItemCount", Math.Min(value, BrixaCardGameLevelInfo.HistoryLength));
            Stage.Current.Bus.Send(AlbumMsg.History);
        }
    }

    /// <summary>What the entry buttons count.</summary>
    public int Waiting => Season.GetWheelStarEnableCount() + Season.LuckySpinNum;

    public override string GetIndieGame_Key() => "BrixaCardGame";

    public override bool IsGameValid() => base.IsGameValid() && Season.IsDataValid();

    public override Dict? RefreshLevelInfo(Dict? reply)
    {
        var section = GetIndieGameDict(reply);
        if (DictionaryUtil.GetObject(section, levelInfo_Key) is not string text || Json.ParseDict(text) is not { } data)
            return section;
        SeasonName = DictionaryUtil.GetDictStringByKey(section, "seasonName");
        Season = BrixaCardGameLevelInfo.Parse(data);
        foreach (var pack in mCardEvents.ToList())
            if (DictionaryUtil.GetStringValue(pack.para, "", "Stock", "seasonName") != SeasonName) Forget(pack);
            else Season.Hide(pack.para);
        TakeStock(section);
        // Those in packs that are still closed haven't climbed yet.
        HistroyCollectedLuckyCard = Season.CollectedLuckyCard
            - mCardEvents.SelectMany(pack => Season.CardsOf(pack.para)).Count(static card => card.Card.IsAceCard());
        return section;
    }

    public override void OnSpinResponse(Dict? reply) => TakeStock(GetIndieGameDict(reply));
    public override void OnDealResponse(Dict? reply) => TakeStock(GetIndieGameDict(reply));
    public override void OnReceiveReward(Dict? reply) => TakeStock(GetIndieGameDict(reply));
    public override void UpdateStatus() => AskStatus(OnUpdateStatusResponse);

    /// <summary>Asks for the counts alone, so that open screens keep their cards and groups.</summary>
    public void AskStock() => AskStatus(OnDealResponse);

    /// <summary>Takes the next season when this one has ended.</summary>
    public void CheckSeasonEnd()
    {
        if (IsGameValid() && IsIndieGameExpire()) UpdateStatus();
    }

    public override void OnLevelUpMag()
    {
        if (!Season.IsDataValid()) base.OnLevelUpMag();
    }

    /// <summary>Takes the "Stock" of a section or of a pack, unless a newer one is known.</summary>
    public void TakeStock(Dict? holder)
    {
        if (DictionaryUtil.GetDictionaryValue(holder, "Stock") is not { } stock) return;
        if (DictionaryUtil.GetLongByKey(stock, "Number") > DictionaryUtil.GetLongByKey(_stock, "Number"))
            _stock = stock;
        if (SeasonName != "" && DictionaryUtil.GetDictStringByKey(_stock, "seasonName") != SeasonName) UpdateStatus();
        else Recount();
    }

    /// <summary>Is offered every new event, and keeps those that hold cards.</summary>
    public void AddNewCardPackageEventDict(QMEvent made)
    {
        if (made.eventID == "" || mCardEvents.Exists(known => known.eventID == made.eventID)) return;
        mCardEvents.Add(made);
        TakeStock(made.para);
    }

    /// <summary>Puts a pack's cards into the album and the history. Gives back none the second time.</summary>
    /// <param name="seen">
    /// Else the next game shows it again, until the server is told that it was seen. Its cards are news only then.
    /// </param>
    public List<Granted> TakePack(string eventID, bool seen = true)
    {
        if (mCardEvents.Find(pack => pack.eventID == eventID) is not { } pack) return [];
        Forget(pack, seen);
        var cards = Season.CardsOf(pack.para);
        foreach (var (card, isNew) in cards) card.isNew |= isNew;
        var added = Season.UpdateBrixaCardHistoryList(pack.para);
        if (seen) NewHistoryItemCount += added;
        Recount();
        return cards;
    }

    /// <summary>
    /// Sends a balance update whose outcome the server decides. Nothing changes before its reply, so a failure costs
    /// nothing.
    /// </summary>
    /// <param name="answered">Takes the reply, or null after a failure.</param>
    public void Ask(AddCoinType reason, Dict body, Action<Dict?> answered) =>
        UserProfile.Instance.IncreaseBalance(0, reason, body, false, new WebRequestQMEvent()
            .SetRequestCallBackWithOnEnd((reply, success) => answered(success ? reply ?? [] : null)));

    void Forget(QMEvent pack, bool seen = true)
    {
        mCardEvents.Remove(pack);
        if (seen) new EventSeenRequest(pack.eventID).Send();
        EventManager.Instance.RemoveServerEventByID(pack.eventID);
        // One that is being shown leaves its queue by ending.
        if (pack.eventID != _showing) pack.qmEventGroup?.RemoveQMEvent(pack);
    }

    void Recount()
    {
        var counts = DictionaryUtil.GetListValue(_stock, "Counts") ?? [];
        foreach (var (card, count) in Season.GetAllCardList().Zip(counts)) card.count = Utilities.CastValueInt(count);
        foreach (var (card, _) in mCardEvents.SelectMany(pack => Season.CardsOf(pack.para)))
            card.count = Math.Max(0, card.count - 1);
        Season.LuckySpinNum = DictionaryUtil.GetIntByKey(_stock, "LuckySpinNum");
        Season.CollectedLuckyCard = DictionaryUtil.GetIntByKey(_stock, "CollectedLuckyCard");
        Season.HistoryBrixaCardStar = DictionaryUtil.GetIntByKey(_stock, "HistoryBrixaCardStar");
        Season.dailyWheelNum = DictionaryUtil.GetIntByKey(_stock, "dailyWheelNum");
        Stage.Current.Bus.Send(AlbumMsg.Changed);
    }
}
