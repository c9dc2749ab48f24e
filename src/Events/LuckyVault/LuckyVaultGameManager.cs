/*
 * Keeps the client's copy of the key places of a gold and a silver vault, and sends the player's
 * tries to the server. Replies overwrite that copy in RefreshLevelInfo, and KeyMsg tells the open
 * views to read it again. Key counts and the open or shut state are worked out from the copy at
 * each call, so they hold no state of their own. A try starts in TestPickRequest, which hands one
 * move to Play: ask, take the reply, send PickMsg for the animation, and settle with KeyMsg.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Events.Missions;
using Game.Actions.Conditions;

namespace Events.LuckyVault;

public enum ELuckyVaultKey { goldKey, silverKey }

/// <summary>
/// A week of gold keys from missions and silver keys from the daily bonus; then they are tried on the two vaults.
/// </summary>
public sealed class LuckyVaultGameManager : IndieGameBase_T0
{
    /// <summary>
    /// KeyMsg carries no value and only asks for a refresh. PickMsg carries a bool and starts the
    /// flight of the tried key.
    /// </summary>
    public const string KeyMsg = "RefreshLuckyVaultGameKeyMsg", PickMsg = "LuckyVaultGamePickCardResponseMsg";
    /// <summary>
    /// Serves both as the number of places per vault and as the number of days from the round's
    /// start in which keys can come.
    /// </summary>
    public const int Key_Max = 7;

    public LuckyVaultGameLevelInfo? NowLevelInfo;
    /// <summary>
    /// The counts are taken just before a try, because the reply changes the live ones. The
    /// settlement dialog works out its bonus multiplier from them.
    /// </summary>
    public int GoldKeyCountBeforePick, SilverKeyCountBeforePick, pickKeyIndex;
    public ELuckyVaultKey pickKeyType;
    public DateTime vaultStartDateTime, vaultEndDateTime;

    /// <summary>What the vaults hold.</summary>
    public long GoldCoins, SilverCoins;

    LuckyVaultGameManager() { }

    public static LuckyVaultGameManager Instance => Singleton<LuckyVaultGameManager>.getInstance();
    public bool IsPicking => IsRequesting;
    public int NowGoldKeyCount => KeyCount(ELuckyVaultKey.goldKey);
    public int NowSilverKeyCount => KeyCount(ELuckyVaultKey.silverKey);

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<LuckyVaultGameManager>(signUp: 53);
        AwardTable.Counter("LuckyVaultGoldKey", name: "Gold Key");
        AwardTable.Add("GoldKeyToCoins", static () => new CounterAward(), name: "Coins");
        AwardTable.Add("SilverKeyToCoins", static () => new CounterAward(), name: "Coins");
        // The type "Gold" becomes "LuckyVaultGameGoldSettlementDialog", and "Silver" likewise. A
        // type other than these and "Main" gives a null dialog name.
        ActionTable.Dialog("OpenLuckyVaultGameDialog",
            static para => DictionaryUtil.GetDictStringByKey(para, "type") switch
            {
                "Main" => new(nameof(LuckyVaultGamePanelDialog), Instance.GetkGameMainBundleName(), AtOnce: true),
                var type => new(type is "Gold" or "Silver" ? $"LuckyVaultGame{type}SettlementDialog" : null,
                    Instance.GetGameSwitchBundleName(), AtOnce: true),
            });
        // Nobody is led to a vault that he can't open any more.
        ConditionTable.Switch("LuckyVaultDay", static () => Instance.HasVaultAwardToCollect()
            && Instance.NowGoldKeyCount + Instance.NowSilverKeyCount > 0);
        ConditionTable.Switch("LuckyVaultLeft", static () => Instance.IsLeft(ELuckyVaultKey.goldKey)
            || Instance.IsLeft(ELuckyVaultKey.silverKey));
        MissionNeighbours.VaultRuns = static () => Instance.GivesKeys(ELuckyVaultKey.goldKey);
        Game.Bonuses.Neighbours.LuckyVaultRuns = static () => Instance.GivesKeys(ELuckyVaultKey.silverKey);
        // Keys also come to a game that was open before the round began.
        MissionNeighbours.Claimed.Add(30, "lucky vault", static reply => Instance.OnDealResponse(reply));
        GameHooks.DealAnswered.Add(LiveEvents.Place, "lucky vault", static r => Instance.OnDealResponse(r.Reply));
    }

    public override string GetIndieGame_Key() => "LuckyVaultGame";
    /// <summary>
    /// Stays false until a reply has brought both lists of places.
    /// </summary>
    public override bool IsGameValid() => NowLevelInfo?.IsDataValid() == true && base.IsGameValid();
    public override string GetGameSwitchBundleName() => Bundle("Settlement");
    public override void UpdateStatus() => AskStatus(OnUpdateStatusResponse);
    public override void OnDealResponse(Dict? reply)
    {
        // A null result means the reply had no section for this game, so the views aren't
        // disturbed.
        if (RefreshLevelInfo(reply) != null) Stage.Current.Bus.Send(KeyMsg);
    }

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(LuckyVaultGamePanelDialog), callback);

    public override Dict? RefreshLevelInfo(Dict? reply)
    {
        if (base.RefreshLevelInfo(reply) is not { } section) return null;
        if (Section(section, levelInfo_Key) is { } info) NowLevelInfo = new(info);
        // A time or amount missing from the section keeps its present value, so a partial reply
        // doesn't wipe what an earlier one brought.
        vaultStartDateTime = FeatureShare.Time(section, "VaultStartTime") ?? vaultStartDateTime;
        // The round itself ends with the vaults, so both end times are set together.
        if (FeatureShare.Time(section, "VaultEndTime") is { } end) endDateTime = vaultEndDateTime = end;
        GoldCoins = DictionaryUtil.GetLongByKey(section, "GoldCoins", GoldCoins);
        SilverCoins = DictionaryUtil.GetLongByKey(section, "SilverCoins", SilverCoins);
        return section;
    }

    /// <summary>
    /// The start counts as inside, the end as outside. Before any times have arrived both are the
    /// default date, and the result is false.
    /// </summary>
    public bool IsInVaultTime() => vaultStartDateTime <= ServerTime.Now && ServerTime.Now < vaultEndDateTime;
    /// <summary>
    /// Only "Key" counts: the places Key, Picked, Key, Mission give 2. Without level info the count
    /// is 0.
    /// </summary>
    public int KeyCount(ELuckyVaultKey vault) => NowLevelInfo?[vault]?.Count(static state => state == "Key") ?? 0;
    /// <summary>
    /// An index out of range or missing level info gives "", which TestPickRequest refuses like any
    /// state but "Key".
    /// </summary>
    public string StateAt(ELuckyVaultKey vault, int index) => NowLevelInfo?[vault]?.ElementAtOrDefault(index) ?? "";
    /// <summary>
    /// One "Empty" place means the vault is open. Comparing with false makes missing level info
    /// count as nothing to collect.
    /// </summary>
    public bool IsToCollect(ELuckyVaultKey vault) =>
        IsInVaultTime() && NowLevelInfo?[vault]?.Contains("Empty") == false;

    /// <summary>An open vault takes no more keys.</summary>
    bool GivesKeys(ELuckyVaultKey vault) => IsGameValid() && !CheckLimitLevel()
        && ServerTime.Now < startDateTime.AddDays(Key_Max) && NowLevelInfo?[vault]?.Contains("Empty") == false;

    /// <summary>The vault is shut, and a key for it is there or may still come.</summary>
    bool IsLeft(ELuckyVaultKey vault) => NowLevelInfo?[vault]?.Contains("Empty") != true
        && (KeyCount(vault) > 0 || ServerTime.Now < startDateTime.AddDays(Key_Max));

    public bool HasVaultAwardToCollect() =>
        IsToCollect(ELuckyVaultKey.goldKey) || IsToCollect(ELuckyVaultKey.silverKey);

    public void TestPickRequest(int index, ELuckyVaultKey keyType)
    {
        // A second tap during a running move would overwrite the index and type that the animation
        // still has to read.
        if (IsPicking || StateAt(keyType, index) != "Key") return;
        (GoldKeyCountBeforePick, SilverKeyCountBeforePick) = (NowGoldKeyCount, NowSilverKeyCount);
        (pickKeyType, pickKeyIndex) = (keyType, index);
        Play(new()
        {
            Ask = new() { ["pickBtnId"] = $"{index}", ["keyType"] = $"{keyType}", ["receiveType"] = "luckyVault" },
            WaitsAfter = 1,
            Take = (reply, _) => ParseRoundInfo(reply),
            Show = static (_, _) => ShowPick(),
            Settle = _ => Stage.Current.Bus.Send(KeyMsg),
        });
    }

    /// <summary>
    /// The 2.4 here lies just above the 2.3 seconds that ShowPick waits, so weigh a change to one
    /// against the other.
    /// </summary>
    protected override void OnMoveAnswered(Dict reply) =>
        Rewards.HandOverAfter<LuckyVaultGamePanelDialog>(2.4, reply, "LuckyVaultPick");

    /// <summary>
    /// The last wait covers the vault dialog's animation at its default speed: 0.8 seconds of
    /// flight, 0.7 for the wheel and 0.4 for the door make 1.9 of the 2 seconds.
    /// </summary>
    static IEnumerator ShowPick()
    {
        yield return Wait.Seconds(0.3f);
        Stage.Current.Bus.Send(PickMsg, true);
        yield return Wait.Seconds(2);
    }
}
