/*
 * Holds the event's state, which is the current goal and the current coin game, both replaced from
 * server replies. Register ties it to the answers to sign-up, spins and deals: ParseData sets
 * everything up, ParseLevelClash takes a goal, and RefreshData takes the game to play. The last
 * two announce each change on the stage's bus, where open dialogs can listen. Dialogs are opened
 * through Open, and Send reports the player's picks.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.LevelClash;

/// <summary>The goal of levels, and the game of coin flips that is its prize.</summary>
public sealed class LevelClashManager : Manager
{
    public const string Key = "LevelClash", LevelClashNode = "LevelClashNode", RefreshLevelClash = "RefreshLevelClash",
        RefreshLevelClashGame = "RefreshLevelClashGame";

    const string Popups = "LevelClashGameEvent";

    /// <summary>
    /// True while a goal may still introduce itself. ParseData clears it if sign-up already brought
    /// a goal within its time, and OpenTargetDialog clears it after the one announcement.
    /// </summary>
    bool IsFirstOpenTarget = true;

    LevelClashManager()
    {
        Listen("DoSpinUpdateMsg", OpenTargetDialog);
        Listen("OnSceneInit", LevelClashBuffPanel.Furnish);
    }

    public static LevelClashManager Instance => Singleton<LevelClashManager>.getInstance();

    public BaseTask? levelClash { get; private set; }

    public LevelClashGame? levelClashGameData { get; private set; }

    public bool IsDoing => levelClash is { } task && task.IsVaildTime() && task.IsTaskDoing();

    public bool CanCollect => levelClash is { } task && task.IsVaildTime() && task.IsTaskCollect();

    /// <summary>The goal is reached, and its games are behind the player.</summary>
    public bool IsPlayed => levelClash?.IsTaskDone() == true && levelClashGameData == null;

    /// <summary>
    /// The runtime calls this when the module loads, so nobody has to. The lambdas touch Instance
    /// only when they run, which keeps the manager from being created this early.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(61, "level clash", static reply => Instance.ParseData(reply));
        GameHooks.SpinAnswered.Add(LiveEvents.Place, "level clash", static r => Instance.ParseLevelClash(r.Reply), 10);
        // A total may be booked by a later try, when its dialog has gone.
        GameHooks.DealAnswered.Add(LiveEvents.Place, "level clash", static r => Instance.RefreshData(r.Reply),
            LiveEvents.LastTurn);
        // Asked anew at each test, so the condition follows the goal as replies replace it.
        ConditionTable.Switch("LevelClashCondition", static () => Instance.CanCollect);
        ActionTable.Dialog("OpenLevelClashGameDialog", static para =>
            new(Instance.DialogOf(DictionaryUtil.GetIntByKey(para, "Type")), GetLevelClashBundleName()));
        ActionTable.Dialog("OpenCoinBrixaGameDialog", nameof(LevelClashTargetEndDialog), GetLevelClashBundleName);
    }

    public static string GetLevelClashBundleName() =>
        QMConfig.Instant.GetStringValue("", LevelClashNode, "LevelClashBundle", "Dialog");

    /// <summary>A package that "Payment" names.</summary>
    public static Sku? Package(string offer) =>
        PaymentManager.GetInstance.getSku(QMConfig.Instant.GetStringValue("", "Payment", offer, "Sku"));

    /// <summary>The best coins of the board, each with heads.</summary>
    public static long GetHighGameCoin(bool isPay)
    {
        var config = QMConfig.Instant;
        // The paid game and the free one take their factor from different config sections; a
        // missing value counts as 1 and leaves the product unchanged.
        long factor = isPay ? config.GetIntValue(1, LevelClashNode, "LevelClashData", "purchasesMultiple")
            : config.GetIntValue(1, "LevelData", "normalMultiple");
        // Takes the last rows of the table as the best, so the config must list them in ascending
        // order. With a count of 3 and last multiples of 5, 10 and 20 the sum is 35; a factor of
        // 2, a head value of 3 and an hcoin of 1000 then give 210000.
        var best = (config.GetListValue(LevelClashNode, "LevelClashData", "data") ?? [])
            .TakeLast(config.GetIntValue(3, LevelClashNode, "Count"))
            .Sum(static row => DictionaryUtil.GetLongByKey(row as Dict, "multiple"));
        return best * factor * config.GetIntValue(1, LevelClashNode,
            isPay ? "PayHead" : "Head") * GroupConfig.levelData.hcoin;
    }

    public static void Open(string screen, Action? closed = null, bool atOnce = true)
    {
        var request = new DialogRequest(screen, null, atOnce)
        {
            BundleName = GetLevelClashBundleName(), LoadType = Game.Resources.ResourceManager.streamBundle_TYPE,
            Close = closed,
        };
        // A refused request would never call Close, so the callback runs here and a caller that
        // waits for it still goes on.
        if (!IDialogOpener.Current.Open(request)) closed?.Invoke();
    }

    /// <summary>The track gives way to a game or a prize that waits, since its banner is their way back in.</summary>
    string DialogOf(int type) => type == 1 || type == 2 && levelClashGameData != null ? nameof(LevelClashGameDialog)
        : type == 2 && !CanCollect ? nameof(LevelClashTargetDialog) : nameof(LevelClashTargetEndDialog);

    void ParseData(Dict? reply)
    {
        // Without the event's config section nothing is loaded or parsed, and goal and game stay
        // as they are.
        if (QMConfig.Instant.GetDictionaryValue(LevelClashNode) is not { } config) return;
        PaymentManager.GetInstance.AddSkus(config);
        new Game.Resources.BundleLoader()
            .SetBundleName_And_CheckLoadBundle(DictionaryUtil.GetDictionaryValue(config, "LevelClashBundle") ?? []);
        // Read before ParseLevelClash, whose message makes listeners look at the state: they must
        // find the game already there.
        levelClashGameData = LevelClashGame.Read(DictionaryUtil.GetObject(reply, Key));
        ParseLevelClash(reply);
        // A goal that is there at sign-up isn't new, so only one that comes later is introduced
        // after a spin.
        IsFirstOpenTarget = levelClash?.IsVaildTime() != true;
        if (levelClashGameData != null) CreatePopup(Popups);
    }

    static void CreatePopup(params string[] path)
    {
        if (QMConfig.Instant.GetDictionaryValue(path) is { } section)
            EventManager.Instance.OnRespondActivityInfo(section, "Event", false);
    }

    public void ParseLevelClash(Dict? reply)
    {
        // A reply without a task entry for this event leaves the goal untouched and sends no
        // message.
        if (DictionaryUtil.GetListValue(reply, "task", Key) is not [Dict entry, ..]) return;
        // Remembered before the goal is replaced, so the popup comes only when the prize becomes
        // collectable, not with each later reply that still finds it waiting.
        var waited = CanCollect;
        levelClash = TaskFactory.CreateTask(entry);
        if (CanCollect && !waited) CreatePopup(Popups, "LevelClashTargetEndEvent");
        Stage.Current.Bus.Send(RefreshLevelClash);
    }

    /// <summary>A goal that comes in the middle of play introduces itself, once.</summary>
    void OpenTargetDialog()
    {
        // Runs on each spin update, so it must return quickly unless a running goal still has its
        // introduction to come.
        if (!IsDoing || !IsFirstOpenTarget) return;
        IsFirstOpenTarget = false;
        Game.Slots.Runtime.BetweenSpins.Announce(static () => Open(nameof(LevelClashTargetDialog), atOnce: false));
    }

    /// <summary>Takes the game of a claim's reply.</summary>
    public void TakeGame(object? data) => levelClashGameData = LevelClashGame.Read(data) ?? levelClashGameData;

    /// <summary>Takes a reply's list of games, of which the first is played.</summary>
    public void RefreshData(Dict? reply)
    {
        // No list means that the reply says nothing about games, and the current one stays. An
        // empty list does replace it: Read is then given null.
        if (DictionaryUtil.GetListValue(reply, Key) is not { } games) return;
        levelClashGameData = LevelClashGame.Read(games.FirstOrDefault());
        Stage.Current.Bus.Send(RefreshLevelClashGame);
    }

    /// <summary>The paid game has been bought.</summary>
    public void Bought() => levelClashGameData = levelClashGameData is { } game ? game with { Offer = false } : null;

    /// <param name="place">Null declines the paid game.</param>
    public void Send(int? place, Action? failed = null) =>
        new UpdateStatusRequest(Key, place is { } picked ? [(long)picked] : [], new RequestCallback((reply, success) =>
        {
            // Success reaches dialogs through the RefreshLevelClashGame message that RefreshData
            // sends; only a failure is told to the caller directly. A pick travels as a list of
            // one number, a declined game as an empty list.
            if (success) RefreshData(reply);
            else failed?.Invoke();
        })).Send();
}
