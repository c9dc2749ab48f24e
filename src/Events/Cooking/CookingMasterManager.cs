/*
 * Holds the event's template and the progress that the server last reported, and answers the
 * screens' questions from them. The template fills _config and mDishList, and the getters look
 * names, recipes, prices and ranges up in _config by id or index. Server sections go through
 * RefreshIndieGameServerData, rewards through OnReceiveReward, and both lead to ReadHeld, which
 * sends the Data message; task replies go through ReadCurrencyTask, which can send Order. The
 * template has to be parsed before dishes or texts are asked for, since until then _config is
 * empty and the lookups find nothing.
 */
using Game.Slots.Data;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>
/// The Honey Bistro: spin tasks pay currency, currency buys baskets of materials, materials cook dishes, dishes finish
/// levels and levels a round. The server owns all of it; this holds what it has told. Levels and rounds count from 0.
/// </summary>
public sealed partial class CookingMasterManager : IndieGame_2021
{
    public const string Key = "CookingMaster", CurrencyKind = "CookingMasterCurrency", PointKind = "CookingMasterPoint",
        CoinBooster = "CookingMasterCoinBooster";

    const string NotifyPreference = "CookingMasterEnableShowNotify";

    /// <summary>
    /// The outer index is the level, the inner one the dish's place in it.
    /// </summary>
    readonly List<List<CookingMasterDish>> mDishList = [];
    Dict _config = [];
    /// <summary>
    /// mMaterialReward is what the last move brought. While the tutorial runs, null means that its
    /// free basket is still closed, and a value serves as the stock, which the server doesn't know
    /// of yet.
    /// </summary>
    Dict? mDishMaterialMap, mMaterialReward;
    List<object?>? mDishCompleteList;
    BaseTask? mCurrencyTask;
    int mCurrency, mGuideCurrency;

    /// <summary>The boosters are on sale.</summary>
    public bool mDisCount;

    /// <summary>The tutorial runs, and its step, which the screens advance.</summary>
    public bool guide;
    public int mGuideIndex = 1;

    /// <summary>
    /// Passes the dash's changes on as the event's own message, so its screens needn't listen to
    /// the dash itself.
    /// </summary>
    CookingMasterManager() => Listen(Game.Features.Kit.DashTask.DashChangedMsg, static () => Send(CookingMsg.Dash));

    public static CookingMasterManager Instance => Singleton<CookingMasterManager>.getInstance();

    public int NowRound { get; private set; }
    public int NowLevel => mNowLevel;
    public bool ShowLevelAward { get; private set; }
    public bool ShowRoundAward { get; private set; }
    public int WildBasket { get; private set; }
    /// <summary>
    /// With 0 held and 10 from the template this reads 10 until the tutorial's basket is opened,
    /// then 0.
    /// </summary>
    public int Currency => mCurrency + (IsBasketFree ? mGuideCurrency : 0);
    public int MaxDishCount => GetDishListNowLevel().Count;
    public int Season => Number("Season");
    public BaseTask? DashTask => Dash.Task;
    public bool EnableShowNotify => IndieGameStartDialog.IsWanted(NotifyPreference);

    /// <summary>The tutorial's basket is still to be opened.</summary>
    bool IsBasketFree => guide && mMaterialReward == null;

    CookingAwards Awards => new(_config);

    protected override string StartPreference => NotifyPreference;

    public override string GetIndieGame_Key() => Key;
    public override string GetIndieGameNormalCard_Key() => CurrencyKind;

    /// <summary>A settlement opens after the event's end, in the theme that it had.</summary>
    public override string GetBundleNameByKey(string name) =>
        string.IsNullOrEmpty(themeName) && SharedPrefs.GetString(Key, "") is { Length: > 0 } theme
            ? $"{name}_{theme}" : base.GetBundleNameByKey(name);

    public override void OnSignupResponse(Dict? reply)
    {
        base.OnSignupResponse(reply);
        RefreshTomorrow();
    }

    public override void ParseIndieGameTemplateData(Dict template)
    {
        // Kept in the preferences so that GetBundleNameByKey can still name the bundles when
        // themeName is empty.
        SharedPrefs.SetString(Key, DictionaryUtil.GetDictStringByKey(template, "themeName"));
        base.ParseIndieGameTemplateData(template);
        PaymentManager.GetInstance.AddSkusByDict(DictionaryUtil.GetDictionaryValue(template, "SaleSkus"));
        // Has to precede the lines below: Number and ReadDish look things up in _config, not in
        // the argument.
        _config = template;
        SpinCardMaxCount = Number("MaxCurrency");
        mGuideCurrency = DictionaryUtil.GetIntValue(template, 0, "GuideData", "currency");
        // If a template is parsed again, its levels would otherwise be added behind the old ones,
        // and mNowLevel would still point into the old set.
        mDishList.Clear();
        foreach (var level in DictionaryUtil.GetListValue(template, "LevelList")?.OfType<List<object?>>() ?? [])
            mDishList.Add([.. level.OfType<string>().Select(ReadDish)]);
    }

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        var section = base.ParseIndieGameData(reply);
        if (IsUnlock) ReadCurrencyTask(reply);
        return section;
    }

    public override void RefreshIndieGameServerData(Dict section)
    {
        // A key that the section lacks keeps the value held so far, so a partial answer, such as
        // that of the tutorial's basket, leaves round and level alone. The completed dishes and
        // the stock below are replaced instead.
        NowRound = DictionaryUtil.GetIntByKey(section, "nowRound", NowRound);
        mNowLevel = DictionaryUtil.GetIntByKey(section, "nowLevel", mNowLevel);
        ShowLevelAward = DictionaryUtil.GetBoolByKey(section, "mShowLevelAward", ShowLevelAward);
        ShowRoundAward = DictionaryUtil.GetBoolByKey(section, "mShowRoundAward", ShowRoundAward);
        // Read before the stock, which is chosen by it.
        guide = DictionaryUtil.GetBoolByKey(section, "guide", guide);
        mDishCompleteList = DictionaryUtil.GetListValue(section, "dishCompleteList");
        // The server learns of the tutorial's basket only when its dish is cooked.
        mDishMaterialMap = guide && mMaterialReward != null
            ? mMaterialReward : DictionaryUtil.GetDictionaryValue(section, "dishMaterialMap");
        // Comes last, because it sends the Data message and listeners read the fields set above.
        ReadHeld(section);
    }

    public override void ParseLevelAward(Dict section) =>
        mLevelAwardObjsList = DictionaryUtil.GetListValue(section, "LevelReward") ?? mLevelAwardObjsList;

    public override void OnSpinResponse(Dict? reply) => ReadCurrencyTask(reply);
    public override void OnDealResponse(Dict? reply)
    {
        OnReceiveReward(reply);
        // A bonus game reports its win by itself.
        ReadCurrencyTask(reply);
    }

    public override void OnReceiveReward(Dict? reply)
    {
        // Takes over just the held counts; round, level and stock change through
        // RefreshIndieGameServerData.
        if (RefreshScore(reply) is { } section) ReadHeld(section);
    }

    /// <summary>
    /// Compares by Equals, so the list has to hold the ids as strings: a number 3 would not match
    /// "3".
    /// </summary>
    public bool CheckDishIsCompleted(string index) => mDishCompleteList?.Contains(index) == true;
    public int GetDishMaterialCount(string index) => DictionaryUtil.GetIntByKey(mDishMaterialMap, index);
    public string GetMaterialNameByIndex(string materialIndex) => Text("MaterialMap", materialIndex);
    public string GetDishNameByIndex(string dishIndex) => Text("DishMap", dishIndex);
    /// <summary>
    /// A level beyond the template gives an empty list, so MaxDishCount is then 0.
    /// </summary>
    public List<CookingMasterDish> GetDishListNowLevel() => mDishList.ElementAtOrDefault(mNowLevel) ?? [];
    public CookingMasterDish? GetDishByIndex(int index) => GetDishListNowLevel().ElementAtOrDefault(index);

    public Dict? GetDishMaterialsByIndex(string dishIndex) =>
        DictionaryUtil.GetDictionaryValue(_config, "DishMaterialMap", dishIndex);

    /// <summary>Its price.</summary>
    public int GetBasketCountByIndex(int index) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(_config, "BasketList")).ElementAtOrDefault(index);

    public string[]? GetBasketIngredientsByIndex(int index) => BasketRange(index, "Ingredients");
    public string[]? GetBasketToolsByIndex(int index) => BasketRange(index, "Tools");

    /// <summary>What the last basket, or the last wild baskets, have brought.</summary>
    public List<CookingMasterDishMaterial> GetMaterialRewardList() =>
        [.. (mMaterialReward ?? []).Keys.Select(id => new CookingMasterDishMaterial(id, GetMaterialNameByIndex(id)))];

    /// <summary>
    /// Counts in the last reward, whereas GetDishMaterialCount reads the stock.
    /// </summary>
    public int GetMaterialCountById(string id) => DictionaryUtil.GetIntByKey(mMaterialReward, id);

    public void SetFoodsIconByRes(string foodIndex, Action<string> callBack) =>
        callBack($"Textures/CookingMaster/Season{Season}/Foods/{foodIndex}.png");

    public void SetMaterialsIconByRes(string materialIndex, Action<string> callBack) =>
        callBack($"Textures/CookingMaster/Season{Season}/Materials/{materialIndex}.png");

    /// <summary>The words before and behind the dash's goal.</summary>
    public string[]? GetTaskDescription() =>
        DashTask != null && Text("TaskDescription", DashTask.taskType) is not "" and var text ? text.Split('#') : null;

    public string? LoadCookingMasterDashIcon() => DashTask == null ? null : $"{Bundle("DashIcon")}/{DashTask.taskType}";

    public string? GetSpinTaskDescription() => mCurrencyTask == null ? null
        : Text("SpinTaskDescription", mCurrencyTask.taskType)
            .Replace("{0}", Utilities.AbbreviateNumber(GetCurrencyTaskTarget()));

    /// <summary>One bet for all machines, also the winner club's.</summary>
    public long GetCurrencyTaskMinBet() => BetConfig.GetInstance().GetUsualMaxBet(Number("MinBet"));

    /// <summary>True while the bet is too low to count.</summary>
    public bool CheckCurrencyTaskBet() => UserProfile.Instance.currentBetNumber < GetCurrencyTaskMinBet();

    /// <summary>
    /// Leaves out the tutorial's currency, which Currency adds.
    /// </summary>
    public bool CheckCurrencyTaskFull() => mCurrency >= SpinCardMaxCount;
    public bool CheckCurrencyTaskCollect() => mCurrencyTask?.IsTaskCollect() == true;
    public float GetCurrencyTaskProgress() => mCurrencyTask?.GetTaskProcess() ?? 0;
    public string? GetCurrencyTaskProgressText() => mCurrencyTask?.GetTaskProcessText();
    public long GetCurrencyTaskTarget() => (long)(mCurrencyTask?.targetNum ?? 0);
    public int GetCurrencyTaskRewardCount() => mCurrencyTask?.GetFirstAwardNode()?.GetCountInIntType() ?? 0;

    /// <summary>Each new day brings a dash of its own, and perhaps the sale.</summary>
    void RefreshTomorrow() => QuillmoreSdkObject.Instance.AddNotify(new Notify(ServerTime.Tomorrow, () =>
    {
        // Once the event has stopped, the chain ends here, and a later signup starts it again.
        if (!IsRunning) return;
        UpdateStatus();
        RefreshTomorrow();
    }));

    void ReadHeld(Dict section)
    {
        mDisCount = DictionaryUtil.GetBoolByKey(section, "isDisCount", mDisCount);
        mCurrency = DictionaryUtil.GetIntByKey(section, "currency", mCurrency);
        WildBasket = DictionaryUtil.GetIntByKey(section, "wildBasket", WildBasket);
        Send(CookingMsg.Data);
    }

    /// <summary>Refreshes the task, or takes the one that has followed it.</summary>
    void ReadCurrencyTask(Dict? reply, bool tell = true)
    {
        // A reply without tasks changes nothing and sends no message.
        if (DictionaryUtil.GetDictionaryValue(reply, "task", "CookingMasterCurrencyTask") is not { } tasks) return;
        foreach (var (id, entry) in tasks)
        {
            if (entry is not Dict record) continue;
            // Holding task a, a reply with a and then b first refreshes a, then b, if it is a
            // single task, takes its place. Of several new single tasks the last one read stays.
            if (mCurrencyTask?.token == id) mCurrencyTask.RefershSpecialValue(record);
            else if (TaskFactory.CreateTask(record, id) is { } task && task.IsSingleTask()) mCurrencyTask = task;
        }
        // CollectCurrencyTask passes false and lets its own callBack tell the outcome.
        if (tell) Send(CookingMsg.Order);
    }

    CookingMasterDish ReadDish(string dish)
    {
        // A recipe maps a material's id to the number needed. A dish without a recipe gets null
        // for its materials.
        var recipe = GetDishMaterialsByIndex(dish);
        return new(dish, GetDishNameByIndex(dish), recipe?.Keys.Select(id => new CookingMasterDishMaterial(
            id, GetMaterialNameByIndex(id), dish, DictionaryUtil.GetIntByKey(recipe, id))).ToList());
    }

    /// <summary>
    /// A text such as "3-5" gives ["3", "5"], and an empty one gives null.
    /// </summary>
    string[]? BasketRange(int index, string key) => DictionaryUtil.GetDictStringByKey(
        DictionaryUtil.GetListValue(_config, "BasketReward")?.ElementAtOrDefault(index) as Dict, key)
        is not "" and var range ? range.Split('-') : null;

    int Number(string key) => DictionaryUtil.GetIntByKey(_config, key);
    /// <summary>
    /// An absent or non-string entry becomes "", which GetTaskDescription tests for.
    /// </summary>
    string Text(string map, string id) => DictionaryUtil.GetObject(_config, map, id) as string ?? "";
}
