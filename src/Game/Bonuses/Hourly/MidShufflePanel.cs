/*
 * Refreshes the quick bonus every 15 frames from the profile's timer and the server's counters,
 * and routes its button. A ready lottery comes before the wheel, and the wheel before plain coins;
 * Init's label and the click handler keep this same order. Plain coins are credited here, while
 * the wheel goes through a sale or the centre.
 */
using Game.Actions;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The quick bonus in a machine's menu: the plain hourly coins without a multiplier, a wheel in place of every fifth,
/// and a lottery for every third day of play. It shares its wait with the centre's super coins, and counts by itself.
/// </summary>
public sealed class MidShufflePanel : Component
{
    const int Cycle = 5, LottoDays = 3;

    /// <summary>
    /// Up from the tap until the answer; Init hides the button meanwhile.
    /// </summary>
    bool _collecting;
    /// <summary>
    /// The state last told to the buff panel; null means none yet, so the next Init sends it in any
    /// case.
    /// </summary>
    bool? _waiting;

    /// <summary>Its wheel is ready.</summary>
    public static bool isCollect =>
        !LottoReady && LobbyBottomAwardMgr.IsSuperCoinsCollcet() && GroupConfig.hourlyCollectTime % Cycle == 0;

    static bool LottoReady => GroupConfig.lotterySignUp >= LottoDays;
    static UserProfile Profile => UserProfile.Instance;

    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "BtnAccept", () =>
        {
            if (LottoReady) BonusViews.Open<LotteryGameDialog>(static dialog =>
                (dialog.paras["isSignUp"], dialog.paras["isForDays"]) = (true, true));
            else if (isCollect) OnWheelReadyCollect();
            else OnCollect();
        });
        FindButtonAndSetOnClick(Node, "", OnNormalPanelClick);
    }

    protected override void Shown() => Init();

    /// <summary>Its badges may not have listened when it was first shown.</summary>
    protected override void Started() => _waiting = null;

    protected override void Update()
    {
        if (Stage.Clock.Frame % 15 == 0) Init();
    }

    public void Init()
    {
        var ready = !_collecting && (LottoReady || LobbyBottomAwardMgr.IsSuperCoinsCollcet());
        var days = LottoDays - GroupConfig.lotterySignUp;
        FindSceneObjectAndSetActive(Node, "BtnAccept", ready);
        FindSceneObjectAndSetActive(Node, "Time", !ready);
        // Sends only when the state has changed, and stores it in the same expression; otherwise
        // the message would go out four times a second.
        if (_waiting != !ready) Stage.Bus.Send(BottomBuffPanel.RefreshBottomBuffPanelMsg, (_waiting = !ready).Value);
        FindTextAndSetText(Node, "BtnAccept/Text", LottoReady ? "LOTTO" : isCollect ? "WHEEL" : "COLLECT");
        FindTextAndSetText(Node, "Coins/Text", BonusViews.Coins(Profile.timelyBonus));
        // A timer already passed gives a negative span, so zero is shown instead.
        var left = Profile.GetHourlyBonusTimer() - ServerTime.Now;
        FindTextAndSetText(Node, "Time",
            "IN " + TimeUtils.GetRemain_Day_TO_HMSR(left > default(TimeSpan) ? left : default));
        // One day signed up reads 2 DAYS, two read 1 DAY, and three or more say that it is ready.
        FindTextAndSetText(Node, "Lotto",
            days < 1 ? "LOTTO BONUS IS READY" : $"LOTTO BONUS IN {days} {(days > 1 ? "DAYS" : "DAY")}");
        foreach (var (index, mark) in Node.Find("Marks")!.Children.Index())
            FindSceneObjectAndSetActive(mark, "On", index < (GroupConfig.hourlyCollectTime + Cycle - 1) % Cycle);
    }

    /// <summary>
    /// Pays the plain timely bonus with no multiplier or league. The request carries the delay and
    /// the counter as they stand before the payment.
    /// </summary>
    public void OnCollect()
    {
        if (_collecting || !LobbyBottomAwardMgr.IsSuperCoinsCollcet()) return;
        _collecting = true;
        var answer = BonusViews.Answer(_ => _collecting = false, "HourlyBonus");
        Profile.IncreaseBalance(Profile.timelyBonus, AddCoinType.hourly, new()
        {
            ["as"] = Profile.GetHourlyBonusDelayTime(),
            ["hourly"] = (long)GroupConfig.hourlyCollectTime,
        }, true, answer);
        BonusViews.FlyCoins(Node, 10);
    }

    public void OnNormalPanelClick()
    {
        // A tap on the panel matters only while the power wheel's buff runs; otherwise nothing
        // happens.
        if (Perks.Has(Perks.PowerWheel)) Stage.Bus.Send("ClickPowerWheelMsg");
    }

    public void OnWheelReadyCollect()
    {
        var action = new QMAction().SetOwnerName(Node.Name).SetOwner(Node);
        // An offered sale comes before the wheel and gets the same action. The other way leads
        // through OpenHourlyDialog, which marks the action, so this wheel carries the centre's
        // multiplier although the plain coins don't.
        if (PowerWheelSaleDialog.IsOffered) BonusViews.Open<PowerWheelSaleDialog>(action: action);
        else LobbyBottomAwardMgr.Instance.OpenHourlyDialog(action);
    }
}
