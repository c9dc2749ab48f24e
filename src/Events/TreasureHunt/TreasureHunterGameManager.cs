/*
 * Keeps the state of the hunt between server replies and answers what the screens ask about it.
 * ParseIndieGameTemplateData reads the settings, InitIndieGameServerData replaces the state as a
 * whole, and the move methods of this class then change the node, the magic and the collected
 * nodes move by move. Changes are announced on Bus, and listeners read the new values back through
 * Instance, so the fields concerned have to be set before their message goes out.
 */
namespace Events.TreasureHunt;

/// <summary>
/// The treasure hunt: spins earn dice, and a parrot hops over a chain of islands to the great chest. The server throws
/// and pays; this holds what it has told, and the screens only read from here.
/// </summary>
public sealed partial class TreasureHunterGameManager : IndieGame_2021
{
    public const string TreasureHunterGame_Key = "TreasureHunterGame",
        TreasureHunterGameDice = "TreasureHunterGameDice";

    public const string TreasureHunterGameRollTime = "TreasureHunterGameRollTime",
        TreasureHunterGameLuckyPower = "TreasureHunterGameLuckyPower",
        TreasureHunterGameWishFortune = "TreasureHunterGameWishFortune";

    /// <summary>The nodes ahead that are marked, and among which the magic lets the player choose.</summary>
    public const int Reach = 8;

    const string EnableShowReadyRoll_Key = "TreasureHunterGame_EnableShowReadyRoll",
        ShowMagicBuffFX_Key = "ShowMagicBuffFX";

    /// <summary>
    /// Nodes whose content is taken. InitIndieGameServerData replaces the list with the server's,
    /// and the end of a move adds the node it reached, provided a slot was filled or the node holds
    /// a normal reward.
    /// </summary>
    List<int> mCollectedNodeList = [];
    /// <summary>
    /// The count at the previous refresh. Starting at -10 keeps the first refresh from looking like
    /// the step that fills the magic, so a stored ShowMagicBuffFX is left as it was.
    /// </summary>
    int MagicBuffNowNumBackUp = -10;

    TreasureHunterGameManager() { }

    public static TreasureHunterGameManager Instance => Singleton<TreasureHunterGameManager>.getInstance();

    public int NodeCount { get; private set; }

    /// <summary>Where the piece stands, or will when it has walked; 0 is before the first node.</summary>
    public int mNowNode { get; private set; }

    public Dictionary<int, List<object?>> mPosRewardObjectDict { get; private set; } = [];
    public Dictionary<int, string> mPosClownDict { get; private set; } = [];
    public int MagicBuffNowNum { get; private set; }
    public float MagicBuffTargetNum { get; private set; }
    /// <summary>
    /// Without the first test a target of 0 would count as full at a count of 0.
    /// </summary>
    public bool IsMagicFull => MagicBuffTargetNum > 0 && MagicBuffNowNum >= MagicBuffTargetNum;

    /// <summary>The magic has just become full, and its dialog hasn't shown that yet.</summary>
    public bool ShowMagicBuffFX
    {
        get => SharedPrefs.GetInt(ShowMagicBuffFX_Key, 0) == 1;
        private set => SharedPrefs.SetInt(ShowMagicBuffFX_Key, value ? 1 : 0);
    }

    static MessageBus Bus => Stage.Current.Bus;

    public override string GetIndieGame_Key() => TreasureHunterGame_Key;
    public override string GetIndieGameNormalCard_Key() => TreasureHunterGameDice;
    public override string GetGameDealBundleName() => GetBundleNameByKey("SnakeLadderGameDeal");

    public bool HasGotAward(int pos) => mCollectedNodeList.Contains(pos);
    /// <summary>
    /// From node 5 the nodes 6 to 13 pass, while 5 itself and 14 don't.
    /// </summary>
    public bool CheckPosNodeWithinNextRoll(int posNode) => posNode - mNowNode is > 0 and <= Reach;
    /// <summary>
    /// The target is a float, so 3 of 4 gives 0.75 and not 0. The result isn't capped at 1.
    /// </summary>
    public float GetMagicBuffProgress() => MagicBuffTargetNum > 0 ? MagicBuffNowNum / MagicBuffTargetNum : 0;
    public string GetMagicBuffProgressText() => FormattableString.Invariant($"{MagicBuffNowNum}/{MagicBuffTargetNum}");
    /// <summary>
    /// Full magic still gives "lock" until CheckResetShowMagicBuffFX has cleared the flag.
    /// </summary>
    public string GetMagicBuffItemAniTrigger() => IsMagicFull && !ShowMagicBuffFX ? "doing" : "lock";
    public void CheckResetShowMagicBuffFX() => ShowMagicBuffFX = false;

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(TreasureHunterGameMainPanelDialog), callback);

    public override void OpenIndieGameStartDialog(Action? callback = null) =>
        OpenStartNotice("TreasureHunterGameStartDialog", callback);

    public override void CheckOpenIndieGameKeyOverSpinCountDialog(Action? callback = null) =>
        OpenOverSpinCountNotice("TreasureHunterGameDiceOverSpinCountDialog", callback);

    public void OpenIndieGameBuffDialog(Action? callBack = null) =>
        OpenDialog("TreasureHunterGameBuffDialog", callBack, part: "Buff");
    public void OpenTreasureHunterGameMagicBuffDialog() =>
        OpenDialog(nameof(TreasureHunterGameMagicBuffDialog), part: "Task");

    public void PlaySound(string name, bool loop = false) =>
        AudioManager.Instance.PlayEffectAudio(GetkGameMainBundleName(), "Audio/", name, loop);

    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Bus.Send(HuntMsg.Dice);
    public override void IndieGameUpdateStatusResponseMsg() => Bus.Send(HuntMsg.Status);

    protected override string StartPreference => EnableShowReadyRoll_Key;

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        var section = base.ParseIndieGameData(reply);
        // The invitation shows the prize also below the event's level.
        if (section != null) ParsemFinalAward(section);
        return section;
    }

    /// <summary>
    /// NodeCount is also the number of the last node, with which IsAtTheEnd compares mNowNode. At 0
    /// nodes that property stays false, even for a piece at 0.
    /// </summary>
    public override void ParseIndieGameTemplateData(Dict template)
    {
        base.ParseIndieGameTemplateData(template);
        SkuName = DictionaryUtil.GetObject(template, "Sku") as string;
        SpinCardMaxCount = DictionaryUtil.GetIntByKey(template, "SpinCollectMax", 30);
        NodeCount = DictionaryUtil.GetIntByKey(template, "NodeCount");
        mClownGems = DictionaryUtil.GetLongByKey(template, "ClownGems", 100);
        TimeToGems = DictionaryUtil.GetIntByKey(template, "TimeToGems", 100);
        mTreasureBoxTimeDict = DictionaryUtil.GetDictionaryValue(template, "TreasureBoxTime") ?? [];
    }

    /// <summary>
    /// Also starts a new round. Clearing rollResponseDict at the end drops a move that is still
    /// being shown: AwaitMoveEnd sees that its reply is no longer the current one and stops without
    /// ending the move.
    /// </summary>
    public override void InitIndieGameServerData(Dict section)
    {
        // The board comes with the configuration or with the status, and stays for all rounds.
        if (DictionaryUtil.GetDictionaryValue(section, "MainMapPosRewardDict") is { } map)
        {
            mPosRewardObjectDict = ListsByNode(map, "normalReward");
            mPosTreasureBoxTypeDict = TypesByNode(map, "boxReward");
            mPosClownDict = TypesByNode(map, "clownReward");
        }
        mNowNode = DictionaryUtil.GetIntByKey(section, "nowNode");
        mCollectedNodeList = Numbers(section, "collectedList");
        // The clown comes before the magic, because RefreshMagicBuff sends a message on which the
        // task button looks at mClownData.
        ParseClownDataDict(section);
        ParseClownEndDataDict(section);
        RefreshMagicBuff(section);
        ParseBoxes(section);
        (rollResponseDict, IsRequesting) = (null, false);
    }

    public override void OnSpinResponse(Dict? reply)
    {
        // When RefreshScore gives null there is nothing new to read, so listeners aren't told.
        if (RefreshScore(reply) != null) Bus.Send(HuntMsg.Spin);
    }

    public override void OnDealResponse(Dict? reply)
    {
        if (RefreshScore(reply) != null) Bus.Send(HuntMsg.Deal);
    }

    void RefreshMagicBuff(Dict section)
    {
        MagicBuffNowNum = DictionaryUtil.GetIntByKey(section, "MagicBuffNowNum");
        // A section without a target keeps the one already known.
        MagicBuffTargetNum = DictionaryUtil.GetFloatByKey(section, "MagicBuffTargetNum", MagicBuffTargetNum);
        // The flag is written only if the previous count was one short of the target. With a
        // target of 5, going from 4 to 5 sets it and staying at 4 clears it, while going from 5 to
        // 5 leaves it alone, so a dialog already seen isn't announced again.
        if (MagicBuffTargetNum - 1 == MagicBuffNowNumBackUp) ShowMagicBuffFX = IsMagicFull;
        MagicBuffNowNumBackUp = MagicBuffNowNum;
        Bus.Send(HuntMsg.Magic);
    }

    static List<int> Numbers(Dict section, string key) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(section, key));

    /// <summary>
    /// Makes the keys ints and drops values that aren't lists. A missing map gives an empty result,
    /// not null.
    /// </summary>
    static Dictionary<int, List<object?>> ListsByNode(Dict holder, string key)
    {
        Dictionary<int, List<object?>> lists = [];
        foreach (var (node, value) in DictionaryUtil.GetDictionaryValue(holder, key) ?? [])
            if (value is List<object?> list) lists[Utilities.CastValueInt(node)] = list;
        return lists;
    }

    /// <summary>
    /// Keeps just the "Type" of the first entry in a node's list: 7 with [{Type: "a"}, {Type: "b"}]
    /// becomes 7 with "a". Nodes whose type comes out empty are left out.
    /// </summary>
    static Dictionary<int, string> TypesByNode(Dict holder, string key) => ListsByNode(holder, key)
        .Select(static entry =>
            (entry.Key, Type: DictionaryUtil.GetDictStringByKey(entry.Value.FirstOrDefault() as Dict, "Type")))
        .Where(static entry => entry.Type != "").ToDictionary();
}
