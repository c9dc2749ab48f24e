using Game.Actions.Activities;
using Game.Dialogs;
using Game.Shop;

namespace Game.Actions;

/// <summary>
/// The named moments of the game at which configured and server events fire. The code only announces them; what shows
/// is the operator's choice.
/// </summary>
public static partial class SlotEventPoint
{
    static EventManager Events => EventManager.Instance;
    static MessageBus Bus => Stage.Current.Bus;

    /// <summary>Shows what the Ultra Bet would bring.</summary>
    public static void ShowUltraBetTip() => Slots.Data.UltraBetManager.Instance.OnShowUltraBetTip();

    /// <summary>
    /// An event for a step of code in a queue. The step has to end it; an error in the step ends it too.
    /// </summary>
    public static QMEvent CreateTmpQmEvent(Action<QMEvent> callBack)
    {
        var made = new QMEvent { name = "step" };
        made.qmAction = new ManualQMAction(() => callBack(made)) { owner = made };
        return made;
    }

    static void Run(string enterName, Action? end = null, bool log = true, bool unasked = false) =>
        Events.DoEvent(enterName, log, null, After(end), unasked);

    static QMEventGroup Group(string enterName, Action? end = null, bool log = true) =>
        Events.GetQMEventGroup(enterName, log, After(end));

    static void RunSorted(string enterName, Action? end = null, bool log = false)
    {
        var group = Group(enterName, end, log);
        group.Sort();
        group.doAction();
    }

    static Action<QMEventGroup>? After(Action? end) => end == null ? null : _ => end();

    public static void OnSignupSuccess()
    {
        var group = Events.GetQMEventGroup("SignupSuccess");
        group.RemoveNotEquals();
        group.doAction();
    }

    /// <summary>
    /// The lobby, for the first time in this run. What waits here is taken: nothing else that shows meanwhile offers
    /// the same prize.
    /// </summary>
    public static void OnEnterApp()
    {
        // The daily bonus comes last, and always has its place.
        var kept = GroupConfig.hasGrantDailyBonus ? 0 : 1;
        Gate.Current.Open(Gate.AtStart - kept);
        Run("EnterApp", () =>
        {
            Gate.Current.Widen(kept);
            if (GroupConfig.hasGrantDailyBonus) Bus.Send("EnterApp");
            else Run("EnterOnePerDay", static () => Bus.Send("EnterApp"), unasked: true);
        }, unasked: true);
    }

    public static void OnBackLobbyFormMachine()
    {
        Gate.Current.Open(Gate.OnWayHome);
        Run("BackLobby", static () => Run("CheckNewCardPackage", log: false, unasked: true), unasked: true);
    }

    public static void OnEnterMachine() => Run("EnterMachine", unasked: true);

    public static void OnFinishDailyMission() => Run("FinishDailyMission");
    public static void CheckBrixaCardSeasonSwitch() => Run("BrixaCardSeasonSwitch");
    public static void OnTouramentWinClose() => Run("OnTouramentWinClose");
    public static void OnInboxClose() => Run("OnInboxClose");
    public static void OnPiggyClickClose() => Run("OnPiggyClickClose");
    public static void CheckFinishQuestGameLevelTask() => Run("FinishQuestGameLevelTask");
    public static void CheckFinishQuestGameNodeTask() => Run("FinishQuestGameNodeTask");
    public static void BackToApp() => Run("BackToApp");
    public static void OnClickHourlyBonus() => Run("OnClickHourlyBonus");
    public static void OnHourlyBonusCollected() => Run("OnHourlyBonusCollected");
    public static void OnHourlyWheelClose() => Run("HourlyWheelClose");
    public static void NearlyOutOfCoins() => Run("NearlyOutOfCoins", log: false);

    public static void OnCheckNewCardPackage(Action? continuation = null) =>
        RunSorted("CheckNewCardPackage", continuation);
    public static void OnCheckCardGroupReward() => RunSorted("CheckCardGroupReward", OnCheckAllCardGroupReward);
    public static void OnCheckAllCardGroupReward() => RunSorted("CheckAllCardGroupReward");
    public static void OnCollectDailyBonusAwardEnd(Action? continuation = null) =>
        RunSorted("DailyBonusNodeAwardEnd", continuation);
    public static void OnCollectDailyBonusEnd(Action? continuation = null) => RunSorted("DailyBonus", continuation);
    public static void OnCheckQuestRankReward() => RunSorted("CheckQuestRankReward");

    public static void OnBigWinClose()
    {
        var group = Group("OnBigWinClose", ShowUltraBetTip);
        group.RemoveNotEquals();
        group.doAction();
    }

    /// <summary>Keeps offers until the machine has played out what it does by itself; false when it rests.</summary>
    public static Func<Action, bool> AfterPlay { get; set; } = static _ => false;

    /// <summary>
    /// After the level-up dialog; at every hundredth level with its bundle, or else with the offers of a closed shop.
    /// </summary>
    public static void OnLevelClose() => Run("OnLevelClose", static () =>
    {
        var done = GroupConfig.levelData.lv - 1;
        if (done % 100 != 0 || AfterPlay(() => OfferBundle(done, null))) Close();
        else if (!OfferBundle(done, Close)) OnShopClickClose(Close);

        static void Close() => Bus.Send("OnLevelCloseMsg");
    });

    /// <returns>False when there is none now.</returns>
    static bool OfferBundle(long level, Action? closed)
    {
        var group = Group("OnLevelBundle", closed);
        group.RemoveNotContains();
        group.RemoveNotSatisfy();
        group.Keep(bundle => DictionaryUtil.GetLongByKey(bundle.para, "Level", -1) == level);
        if (group.Count == 0) return false;
        group.doAction();
        return true;
    }

    public static void OnShopClickClose() => OnShopClickClose(static () => Run("OnShopClickCloseAfter"));

    /// <summary>
    /// Shows the first offers that there are: for a new machine, for the closed shop, or the default ones.
    /// </summary>
    public static void OnShopClickClose(Action? continuation)
    {
        if (OnMachineOffer(continuation) || RunContaining("OnShopClickClose", continuation, satisfied: true)) return;
        OpenDefaultOffer(continuation);
    }

    /// <summary>The default offer of a running event, else the usual one.</summary>
    public static void OpenDefaultOffer(Action? continuation = null)
    {
        if (!RunContaining("OpenDefaultOffer", continuation))
            RunContaining("OnDefaultOffer", continuation, evenEmpty: true);
    }

    /// <summary>Offers for the newest machine; false when there are none.</summary>
    public static bool OnMachineOffer(Action? continuation = null) =>
        RunContaining("NewMachineOneTimeOffer", continuation, satisfied: true)
            || RunContaining("NewMachineDefaultOffer", continuation, satisfied: true);

    static bool RunContaining(string enterName, Action? continuation, bool satisfied = false, bool evenEmpty = false)
    {
        var group = Group(enterName, continuation);
        group.RemoveNotContains();
        if (satisfied) group.RemoveNotSatisfy();
        if (group.Count == 0 && !evenEmpty) return false;
        group.doAction();
        return true;
    }

    /// <summary>The result of a purchase has been seen: its coins land, then all shows that it has unlocked.</summary>
    /// <param name="waiting">Ended after that.</param>
    public static void OnSuccessed(Sku sku, IQMAction? waiting = null)
    {
        var sequel = new Sequel();
        FlyAnimation.WhenLanded(() => ShowUnlocked(sku, waiting, sequel));
    }

    static void ShowUnlocked(Sku sku, IQMAction? waiting, Sequel sequel)
    {
        var first = Events.GetQMEventGroup("PaysuccessedClosed", true, _ => sequel.GoOn(() =>
        {
            var second = AfterCard(sku);
            if (waiting != null)
                second.Add(CreateTmpQmEvent(step =>
                {
                    waiting.onEnd();
                    step.onEnd();
                }));
            second.doAction();
        }));
        // Settled now: the player may make another purchase before this one has its turn.
        PurchaseSteps.Unlocked.Run(new(sku, first));
        first.Sort();
        sequel.GoOn(first.doAction);
    }

    /// <summary>The second queue after a purchase, ready to run.</summary>
    public static QMEventGroup AfterCard(Sku sku)
    {
        var purchased = new Purchased(sku, new QMEventGroup { EnterName = "AfterCard", name = "AfterCard" });
        PurchaseSteps.Cards.Run(purchased);
        purchased.Group.Sort();
        PurchaseSteps.Last.Run(purchased);
        return purchased.Group;
    }

    /// <summary>True while the shop is open that <see cref="OutOfCoins"/> opened.</summary>
    public static bool IsOpenOutOfCoins { get => Own.OutOfCoins; private set => Own.OutOfCoins = value; }

    /// <summary>
    /// The balance can't pay the bet. Who leaves the shop without coins goes on at a bet that leaves him some spins.
    /// </summary>
    public static void OutOfCoins()
    {
        if (IsOpenOutOfCoins) return;
        IsOpenOutOfCoins = true;
        if (!IShopOpener.Current.Open("NotMoney", "Credits", onClick: true, GoOn)) GoOn();

        static void GoOn()
        {
            IsOpenOutOfCoins = false;
            var player = UserProfile.Instance;
            if (player.coin < player.currentBetNumber) Slots.Data.BetConfig.GetInstance().FallTo(player.coin / 20);
        }
    }

    /// <summary>The balance can't even pay the smallest bet.</summary>
    public static void OutOfMinBetCoins(Action? callBack)
    {
        if (IDialogOpener.Current.IsBlocked) return;
        callBack?.Invoke();
        IDialogOpener.Current.Open(new("GiveMinBetCoinsDialog", null, AtOnce: true));
    }

    public static void OnVideoOOPS() => IDialogOpener.Current.Open(new("SpecialRewardsOOPSDialog", null, AtOnce: true));

    /// <summary>Offers the reward for today's watched videos, if one is due, and then goes on.</summary>
    public static void OnAdSpeicalRewards(Action? callBack)
    {
        var record = ActivityRecordManager.Instance.GetActivityRecordNodeByKey("AdSpecialReward");
        if (record?.GetListValueFromExtraData("collectedReward") is { Count: < 3 } collected)
        {
            var watched = record.GetIntValueFromExtraDataByKey("dailyAdCount");
            var taken = collected.Select(step => Utilities.CastValueInt(step)).ToHashSet();
            var due = QMConfig.Instant.GetListValue("SpecialRewards", "AdRewardList")?.OfType<Dict>()
                .Select(static step => DictionaryUtil.GetIntByKey(step, "AdCount"))
                .Any(count => count <= watched && !taken.Contains(count));
            if (due == true && IDialogOpener.Current.Open(new("SpecialRewardsMainDialog", null,
                AtOnce: true) { Close = callBack }))
                return;
        }
        callBack?.Invoke();
    }

    static State Own => Singleton<State>.getInstance(needClear: false);

    sealed class State
    {
        public bool OutOfCoins;
    }
}
