/*
 * Runs the mega wheel from the drawing of its wedge to the handover to the deal wheel. InitUI
 * shows the wedges with the booster's factor, draws the prize and queues the other factors; Raise
 * flies them in one by one and multiplies mTotalMultiplier. OnWheelRollStop applies what is left
 * in the queue, pays the raised prize and opens the deal wheel. The queue and mTotalMultiplier
 * belong together: a factor is in one or the other, so it counts once.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>
/// The mega wheel. Its wedge is drawn when it opens, so it can't be left unpaid; the VIP level, the centre's multiplier
/// and the league then raise all wedges in turn. The deal wheel follows it.
/// </summary>
public sealed class HourlyWheelDialog : UIDialog
{
    readonly Queue<(Node? From, string Text, float Factor)> _steps = [];
    BonusWheelView _view = null!;
    Action<long>? onHourlyWheelStop;
    QMEvent? onGroupEndEvent;
    float mTotalMultiplier;

    /// <summary>
    /// Without an action, or without this entry in it, the centre's multiplier and the league don't
    /// count.
    /// </summary>
    bool IsHourly => DictionaryUtil.GetBoolByKey(qmAction?.para, "isHourly");

    /// <summary>
    /// As a granted game, the wheel has no action of its own: the prize is paid under the granting
    /// action's event, and that action ends with the group's end event.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() => GrantedGame.Add("OpenMegaWheelGameDialog", static action =>
        AddHourlyWheel(null,
            coins => UserProfile.Instance.IncreaseBalance(coins, AddCoinType.MegaWheelGame,
                new() { ["EventID"] = action.eventID }),
            new QMEvent { OnComplete = action.onEnd }));

    /// <param name="onHourlyWheelStop">Pays the prize.</param>
    /// <param name="onGroupEndEvent">Ends when the deal wheel has closed.</param>
    public static void AddHourlyWheel(QMAction? action, Action<long>? onHourlyWheelStop, QMEvent? onGroupEndEvent) =>
        BonusViews.Open<HourlyWheelDialog>(
            dialog => (dialog.onHourlyWheelStop, dialog.onGroupEndEvent) = (onHourlyWheelStop, onGroupEndEvent),
                action: action);

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        SetMyBackGroundMusic("Wheel_bgm");
        _view = new(this);
        mTotalMultiplier = Perks.Factor(Perks.PowerWheel);
        ShowWedges(0);
        // The wedges have to be on the wheel before one is drawn. The later factors raise the
        // values but leave the drawn wedge as it is.
        PrizeDraw.Make(nameof(HourlyWheelDialog), _view.Wheel.CreateData);
        ListSteps();
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            FindSceneObjectAndSetActive(Node, "ContentPanel/BtnAccept", false);
            FindSceneObjectAndSetActive(Node, "ContentPanel/BtnStop", true);
            // The spin can start while factors are still flying; OnWheelRollStop makes up for
            // those that haven't landed.
            _view.Spin(OnWheelRollStop);
        }, repeat: false);
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnStop", _view.Wheel.StopRoll, repeat: false);
    }

    protected override void Started()
    {
        base.Started();
        Run(Raise());
    }

    void ListSteps()
    {
        var strip = Node.Get<VipStrip>("ContentPanel/VipPanel")!;
        strip.Show(Perks.WheelBonus);
        if (Perks.Vip(Perks.WheelBonus) is > 0 and var vip)
            _steps.Enqueue((strip.Own, "+" + Utilities.TestPercentString(vip), 1 + vip));
        // The booster is in mTotalMultiplier from the start, so its chip is shown but not queued;
        // queued, it would count twice.
        Chip("Power", mTotalMultiplier, flies: false);
        Chip("Multiplier", IsHourly ? DictionaryUtil.GetIntByKey(qmAction!.para, "rewardBonusMultiplier", 1) : 1);
        Chip("League", IsHourly && Neighbours.LeaguesUnlocked() ? Neighbours.LeagueFactor() : 1);

        void Chip(string name, float factor, bool flies = true)
        {
            var chip = FindSceneObjectAndSetActive(Node, "ContentPanel/Prize/Factors/" + name, factor > 1);
            // A factor of 1 or less changes nothing worth showing: its chip stays hidden and no
            // step is queued.
            if (factor <= 1) return;
            FindSceneObjectAndSetActive(Node, "ContentPanel/Prize/Text", false);
            FindTextAndSetText(chip, "Text", BonusViews.Times(factor));
            if (flies) _steps.Enqueue((chip, BonusViews.Times(factor), factor));
        }
    }

    IEnumerator Raise()
    {
        while (_steps.TryPeek(out var step))
        {
            yield return Wait.Seconds(0.7f);
            yield return _view.Fly(step.From, step.Text);
            // The step leaves the queue after its flight. If the wheel stops during the flight, it
            // is still queued and is applied there. A booster of 2, a VIP step of 1.2, a
            // multiplier of 3 and a league factor of 1.5 come to 10.8.
            mTotalMultiplier *= _steps.Dequeue().Factor;
            ShowWedges(0.5f);
        }
    }

    /// <summary>
    /// Both deal and mega wheel read this first table, but here it is required: without it there is
    /// nothing to draw from, so the dialog fails at once.
    /// </summary>
    void ShowWedges(float seconds) => _view.Show(
        BonusViews.Table<long>("HourlyBonus", "WheelData_Black1")
            ?? throw new InvalidDataException("The mega wheel has no wedges"),
        UserProfile.Instance.timelyBonus.Product(mTotalMultiplier), seconds);

    void OnWheelRollStop()
    {
        // Who stops the wheel early still gets every factor.
        StopAll();
        while (_steps.TryDequeue(out var step)) mTotalMultiplier *= step.Factor;
        ShowWedges(0);
        FindSceneObjectAndSetActive(Node, "ContentPanel/BtnStop", false);
        // Read after ShowWedges, so that the prize holds all the factors.
        var prize = _view.Wheel.GetTargetWedgeValue();
        PrizeDraw.Paid(nameof(HourlyWheelDialog));
        // The caller that passed a callback pays the prize in its own way; without one, it goes
        // straight to the balance.
        if (onHourlyWheelStop != null) onHourlyWheelStop(prize);
        else UserProfile.Instance.IncreaseBalance(prize, AddCoinType.WheelGame, null, true,
            BonusViews.Answer(static _ => { }, "WheelGame"));
        EventManager.Instance.RemoveServerEventByID(qmAction?.eventID);
        _view.Settle(prize, () => this.After(1, OpenDealWheel));
    }

    void OpenDealWheel()
    {
        var action = new QMAction(new() { ["isHourly"] = IsHourly }, null).SetOwnerName(Node.Name);
        // The end event goes to the deal wheel, so whoever waits for the group goes on after that
        // dialog and not after this one.
        BonusViews.Open<DealWheelDialog>(deal =>
            deal.TakeOver(onGroupEndEvent, _view.Wheel.GetWheelTransformRotation()), action: action);
        // The new wheel covers this one by then.
        this.After(0.2, ForceClose);
    }
}
