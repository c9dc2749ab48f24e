using Game.Slots.Runtime;

namespace Events.PickAdventure;

/// <summary>
/// The pick adventure: spins earn keys, and each key opens an urn. The eye leads to the next room (a node), the last
/// room to the level's award. The pharaoh bars the way until a cat chases him, or the player starts the level again.
/// </summary>
public sealed partial class SecPickGameManager : IndieGame_2021
{
    public const string Key = "SecPickGame", KeyBooster = "SecPickGameKeyBooster";
    public const string LuckyBooster = "SecPickGameLuckyBooster", FortuneBooster = "SecPickGameFortuneBooster";

    /// <summary>States of an urn: the pharaoh waits in it, a cat has chased him, it is open. 0 is shut.</summary>
    public const int Blocked = -1, Chased = 1, Opened = 2;

    const string ReadyPreference = "SecPickGame_EnableShowReadyRoll", LevelPreference = "SecPickGameUnlockLevel";

    List<int> mNowPickDataList = [];
    Dict? mSymbolMap, mSymbolMapBackUp;
    List<string> mNewSymbolIndexList = [];

    /// <summary>This level is played as respins, and they haven't been paid.</summary>
    public bool mRespinChance;

    /// <summary>The room, from 1; beyond the count while the level's award waits.</summary>
    public int mNowNode, mNowLevelNodeCount;
    public int mCatCount, leftSpin;

    SecPickGameManager() { }

    public static SecPickGameManager Instance => Singleton<SecPickGameManager>.getInstance();

    /// <summary>The last level that the player has entered.</summary>
    public static int SecPickGameUnlockLevel
    {
        get => SharedPrefs.GetInt(LevelPreference, 0);
        set => SharedPrefs.SetInt(LevelPreference, value);
    }

    public bool IsBlocked => mNowPickDataList.Contains(Blocked);

    static MessageBus Bus => Stage.Current.Bus;

    public override string GetIndieGame_Key() => Key;
    public override string GetIndieGameNormalCard_Key() => "SecPickGameKey";
    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Bus.Send(SecPickMsg.KeyCount);
    public override void IndieGameUpdateStatusResponseMsg() => Bus.Send(SecPickMsg.Status);

    public List<int> GetmNowPickDataList() => mNowPickDataList;
    public int GetmNowPickDataListValueByOrder(int order) => mNowPickDataList.ElementAtOrDefault(order - 1);
    public bool IsLastItem(int order) => order >= mNowPickDataList.Count;
    public Dict? GetSymbolMap() => mSymbolMap;
    public List<string> GetmNewSymbolIndexList() => mNewSymbolIndexList;
    public BaseTask? GetDailyTask() => Dash.Task;

    protected override string StartPreference => ReadyPreference;

    public override void RefreshIndieGameServerData(Dict section)
    {
        ReadRoom(section);
        mCatCount = DictionaryUtil.GetIntByKey(section, "catCount", mCatCount);
        mNowLevelNodeCount = DictionaryUtil.GetIntByKey(section, "nowLevelNodeCount", mNowLevelNodeCount);
        if (DictionaryUtil.GetDictionaryValue(section, "Machine", "SymbolMap") is { } map)
        {
            (mSymbolMapBackUp, mSymbolMap) = (mSymbolMap ?? map, map);
            mNewSymbolIndexList = [.. map.Keys.Except(mSymbolMapBackUp.Keys)];
        }
        leftSpin = DictionaryUtil.GetIntValue(section, 0, "Machine", "Left");
        ParseIndieGameDashTask(section);
        mRespinChance = DictionaryUtil.GetBoolByKey(section, "respinChance");
        addition = DictionaryUtil.GetDoubleByKey(section, "coinsAddition", addition);
    }

    void ReadRoom(Dict section)
    {
        mNowLevel = DictionaryUtil.GetIntByKey(section, "nowLevel", mNowLevel);
        mNowNode = DictionaryUtil.GetIntByKey(section, "nowNode", mNowNode);
        mNowPickDataList = Urns(section);
    }

    static List<int> Urns(Dict section) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(section, "nowPickDataList") ?? []);

    public override void OnSpinResponse(Dict? reply)
    {
        if (RefreshScore(reply) != null) Bus.Send(SecPickMsg.Spin);
    }

    public override void OnDealResponse(Dict? reply)
    {
        if (RefreshScoreAndSendMag(reply) is not { } section) return;
        mCatCount = DictionaryUtil.GetIntByKey(section, "catCount", mCatCount);
        // A bought cat has chased the pharaoh on the server already.
        if (IsBlocked && section.ContainsKey("nowPickDataList")) mNowPickDataList = Urns(section);
        Bus.Send(SecPickMsg.Deal);
    }

    public override void ParseIndieGameDashTask(Dict? reply)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "task", "SecPickGameTask") is not { Count: > 0 }) return;
        base.ParseIndieGameDashTask(reply);
        Bus.Send(SecPickMsg.DailyTask);
        CheckShowDashDialog();
    }

    void CheckShowDashDialog()
    {
        var playing = DialogManager.IsOpen<SecPickGameMainPanelDIalog>();
        if (!playing && PlayContext.Current.Machine == null || !Dash.JustReached()) return;
        if (playing) Open("Dash");
        else BetweenSpins.Announce(() => Open("Dash"));
    }

    /// <summary>What else follows the purchase waits until the cat has done its work.</summary>
    public void CheckBuyCat(Purchased purchased)
    {
        if (!IsUnlock || purchased.Sku.CoinType != nameof(SkuType.SecPickGameCat)) return;
        purchased.Add(-1, static step =>
        {
            Bus.Send(SecPickMsg.CatBought);
            Later.After(2, step.onEnd);
        });
    }
}
