/*
 * Offers a further wheel spin for sale, with wedge values raised by the sale's factor and the VIP
 * bonus. The wheel before it calls TakeOver, which passes on its end event and rotation and starts
 * Raise, the stepwise display of those factors. A purchase goes through Draw, which fixes the
 * wedge, and Play, which brings out the spin button; the stop of the wheel leads to Collect. Draw
 * and Raise share _drawn, so that a purchase during the raise isn't overwritten by smaller
 * amounts.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions;
using Game.Actions.Activities;
using Game.Audio;
using Game.Shop;
using Game.Slots.Data;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// One more spin after the mega wheel, with every wedge worth many times as much. Each bought spin that misses the top
/// prize turns another wedge into it.
/// </summary>
public sealed class DealWheelDialog : SecondChanceDialog
{
    public const string Sale = "DealWheelSale";
    const int LastRound = 8, UsualFactor = 20;

    BonusWheelView _view = null!;
    int _round;
    float _vip;
    bool _drawn;

    /// <summary>As the dialog says it, also when the booster or the sale ends while it is open.</summary>
    float _factor;

    /// <summary>
    /// The sale's own multiplier replaces the usual 20 while the sale is running, and the booster
    /// multiplies either: a booster factor of 2 on the usual 20 gives 40.
    /// </summary>
    static float Factor => Perks.Factor(Perks.PowerWheel) * (ActivityDataManager.Instance.GetCheckLevel(Sale)
        ? QMConfig.Instant.GetFloatValue(UsualFactor, Sale, "DealWheelMultipler") : UsualFactor);

    [ModuleInitializer]
    internal static void Register() => ActionTable.Dialog(
        "OpenDealWheeSaleDialog", "DealWheeSaleDialog",
            static () => ActivityDataManager.Instance.GetDialogBundle(Sale));

    public static RandomStrip<long>? GetWheelDataByDealRound(int round) =>
        BonusViews.Table<long>("HourlyBonus", $"WheelData_Black{round}");

    /// <summary>The wedge that turns black in the next round; -1 when none does.</summary>
    public static int CheckNewBlcakWedgeIndex(RandomStrip<long>? current, RandomStrip<long>? next) =>
        current == null || next == null
        ? -1
        : Enumerable.Range(1, Math.Min(current.Count, next.Count) - 1)
            .FirstOrDefault(i => next.GetFlag(i) && !current.GetFlag(i), -1);

    public override void InitUI()
    {
        base.InitUI();
        SetMyBackGroundMusic("Wheel_bgm");
        (_view, _vip, _factor) = (new(this), Perks.Vip(Perks.WheelBonus), Factor);
        // Kept between 1 and 8, so that a missing or odd setting still leads to a round in the
        // expected range.
        _round = Math.Clamp(GroupConfig.GetInt("DealWheelRound", 1), 1, LastRound);
        Node.Get<VipStrip>("ContentPanel/VipPanel")!.Show(Perks.WheelBonus);
        // Starts with the first round's table and the plain bonus, as the wheel before it used
        // that table too; Raise then brings in this round's table and the factors.
        _view.Show(GetWheelDataByDealRound(1)!, UserProfile.Instance.timelyBonus);
        var times = BonusViews.Times(_factor);
        FindTextAndSetText(Node, "ContentPanel/Badge/MultiplerText", times);
        FindTextAndSetText(Node, "ContentPanel/Prize/Text", $"Every wedge is worth {times}");
        FindTextAndSetText(Node, "CloseSurePanel/ContentPanel/Text", $"ALL WEDGES ARE WORTH {times} THE WHEEL BONUS!");
        Offer(QMConfig.Instant.GetStringValue("", "HourlyBonus", "Sku"), "SPIN FOR ${0}", "OnPlayDealWheelGame",
            "DealWheel");
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnSpin", () =>
        {
            Node.Get<Button>("ContentPanel/BtnSpin")!.Interactable = false;
            _view.Spin(() =>
            {
                Seen();
                _view.Settle(_view.Wheel.GetTargetWedgeValue(), Collect);
            });
        }, repeat: false);
    }

    /// <summary>
    /// Call it after InitUI, which creates _view. The rotation taken from the wheel before makes
    /// this one begin where that one stopped.
    /// </summary>
    public void TakeOver(QMEvent? end, float rotation)
    {
        onGroupEndEvent = end;
        _view.Wheel.SetWheelTransformRotation(rotation);
        Run(Raise());
    }

    /// <summary>
    /// Drawn once for each opening: a second press must not change what a purchase under way has paid for.
    /// </summary>
    protected override Dict Draw()
    {
        // The round's table and full factors must be on the wheel first, because the value and the
        // flag reported below are read from it.
        ShowRound(_round);
        if (!_drawn) _view.Wheel.CreateData();
        _drawn = true;
        return new()
        {
            ["finalCoins"] = _view.Wheel.GetTargetWedgeValue(), ["DealWheelReset"] = _view.Wheel.GetTargetWedgeFlag(),
            ["source"] = "DealWheel",
        };
    }

    /// <summary>
    /// Playing just brings out the spin button; the wheel turns when the player presses it.
    /// </summary>
    protected override void Play() => FindSceneObjectAndSetActive(Node, "ContentPanel/BtnSpin", true);

    IEnumerator Raise()
    {
        yield return Wait.Seconds(0.6f);
        yield return _view.Fly(Node.Find("ContentPanel/Badge"), BonusViews.Times(_factor));
        if (_vip > 0)
        {
            // First the sale's factor alone, then the VIP bonus on top. Both steps are skipped
            // once a wedge is drawn, since Draw has put the full amounts on the wheel.
            if (!_drawn) ShowRound(_round, withVip: false);
            yield return Wait.Seconds(0.7f);
            yield return _view.Fly(Node.Get<VipStrip>("ContentPanel/VipPanel")!.Own,
                "+" + Utilities.TestPercentString(_vip));
        }
        // A purchase has shown the full amounts already.
        if (!_drawn) ShowRound(_round);
    }

    void ShowRound(int round, bool withVip = true)
    {
        if (GetWheelDataByDealRound(round) is not { } table) return;
        // The VIP share is added to 1 before it multiplies: with _vip at 0.5 and _factor at 20,
        // the bonus is raised 30 times. A round without a table leaves the wheel as it was.
        _view.Show(table, UserProfile.Instance.timelyBonus.Product(withVip ? 1 + _vip : 1, _factor), 0.6f);
        var top = Utilities.AbbreviateNumberWithOneF(_view.Wheel.GetWedgeValueByIndex(0));
        FindTextAndSetText(Node, "CloseSurePanel/ContentPanel/Title", $"WIN UP TO {top}!");
    }

    void Collect()
    {
        var wheel = _view.Wheel;
        if (isWatchedAd) UserProfile.Instance.IncreaseBalance(wheel.GetTargetWedgeValue(), AddCoinType.DealWheel,
            paras);
        // The last round is played again and again.
        var newBlack = _round == LastRound ? -1
            : CheckNewBlcakWedgeIndex(GetWheelDataByDealRound(_round), GetWheelDataByDealRound(_round + 1));
        // No second spin follows if isWatchedAd is set, if the drawn wedge carries the flag, or if
        // no wedge is left to turn. Otherwise newBlack is the first wedge after index 0 that is
        // flagged in the next table but not in this one, so round 3 is compared with round 4.
        if (isWatchedAd || wheel.GetTargetWedgeFlag() || newBlack < 0)
        {
            this.After(1, ForceClose);
            return;
        }
        FindTextAndSetText(Node, "ContentPanel/Prize/Text", "Next time: one more top prize!");
        wheel.runTime = 2.8f;
        wheel.SetData(0, newBlack);
        _view.Spin(() =>
        {
            // The next round's table appears when the wheel stops, so the wedge changes before the
            // player's eyes.
            ShowRound(_round + 1);
            FindSceneObjectAndSetActive(Node, "ContentPanel/Wheel/Won", true);
            AudioEntity.Instance.PlayEffect("WheelWin");
            this.After(1.6, ForceClose);
        });
    }
}
