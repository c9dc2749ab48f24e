/*
 * Shows the booster's remaining seconds and its gains beside the reels, and hands out free
 * boosters that wait as events. Update draws the countdown from the buff, while the settlement
 * message of a spin leads to OnOneSpinEndMsg through BetweenSpins. That method either lets the
 * event group act as usual or flies the booster in and grants it from the event's "ButtonAction".
 * A tap shows the tip while the booster runs and the deals otherwise.
 */
using Game.Slots.Runtime;

namespace Events.WinnerClub;

/// <summary>The booster beside the reels, counting its seconds. Members also see it while none runs.</summary>
public sealed class WinnerBoosterPanel : BuffPendant
{
    public static readonly PlainEvent Booster = new("WinnerBooster");
    const string Due = "AddWinnerBooster,EnterApp,", Main = "OpenWinnerBoosterMainDialog";

    [Child("UnLock/Slider")] Slider fill = null!;
    [Child("FlyPanel")] CommonBezierPathMove mCommonBezierPathMove = null!;
    /// <summary>
    /// The longest remainder seen since the booster last stood at 0; it stands for a full bar.
    /// </summary>
    double _total;
    /// <summary>
    /// True from the start of a flight to its end, so that a second one cannot begin meanwhile.
    /// </summary>
    bool _flying;

    protected override PlainEvent Promotion => Booster;

    static QMEventGroup Boosters => EventManager.Instance.GetQMEventGroupEquals(Due, false);

    protected override BuffItem? Buff => Booster.Buff;

    public static void OpenDeals() => Booster.Open<WinnerBoosterDealDialog>("Deal");

    /// <summary>What an award of the booster adds to wins.</summary>
    public static string Boost(Dict? award) =>
        Utilities.TestPercentString(DictionaryUtil.GetFloatValue(award, 0, "ExtraData", "Multipler"));

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, () =>
        {
            if (Boosters.Count > 0)
                BetweenSpins.Announce(OnOneSpinEndMsg, leaves: OneDayStatistics.GetInstance().GetShowTime(Main) > 0);
        });
        Listen(BuffDataManager.RefreshBuffMsg, ShowOrHide);
        ShowOrHide();
    }

    void ShowOrHide() => Node.ActiveSelf = Runs || WinnerClubManager.IsHaveWinnerClubMemeber();

    protected override void Fill(BuffItem buff)
    {
        var coins = Utilities.ThousandSeparatorNumber(DictionaryUtil.GetLongByKey(buff.ExtraData, "extraCoins"));
        Node.Write("UnLock/Tips/Text", $"YOU HAVE WON <color=#F4E300>{coins}</color> COINS KEEP SPINNING!");
        Node.Write("UnLock/Text",
            "+" + Utilities.TestPercentString(DictionaryUtil.GetFloatByKey(buff.ExtraData, "Multipler")));
    }

    protected override void Update()
    {
        base.Update();
        var left = Math.Ceiling((Buff?.GetExpireDateTime() - ServerTime.Now)?.TotalSeconds ?? 0);
        // With 30 seconds at first and 12 left, the bar stands at 12 / 30 = 0.4. A longer
        // remainder raises the total, and an ended booster resets it for the next.
        _total = left <= 0 ? 0 : Math.Max(_total, left);
        // Also keeps the division below from a total of 0.
        if (left <= 0) return;
        fill.Value = (float)(left / _total);
        Node.Write("UnLock/Slider/Text", (long)left);
    }

    protected override void OnClick()
    {
        if (Runs) ShowTip();
        else OpenDeals();
    }

    /// <summary>Only the day's first free booster gets a dialog; later ones fly in from the reels.</summary>
    void OnOneSpinEndMsg()
    {
        if (Destroyed || _flying || !Node.Active) return;
        var (group, today) = (Boosters, OneDayStatistics.GetInstance());
        if (group.Count == 0) return;
        // The group acts by itself when its first event leads elsewhere than to the main dialog,
        // or when that dialog has not been counted today. Past this test, first is set and is a
        // repeat of the day.
        if (group.getEvents() is not [{ Result: Main } first, ..] || today.GetShowTime(Main) == 0)
        {
            today.AddShowTime(Main);
            group.doAction();
            return;
        }
        // The first event is already in hand; emptying the group keeps the next spin from granting
        // it again.
        group.Clear();
        _flying = true;
        ComeOut();
        mCommonBezierPathMove.DoMissionStarFly(() =>
        {
            _flying = false;
            AudioEntity.Instance.PlayEffect("Multiplier");
            if (first.GetObjectByKeyFromPara("ButtonAction") is not Dict info
                || QMActionManager.getInstance().CreateQMAction(info) is not AddRewards grant) return;
            (grant.eventID, grant.showWaitDialog) = (first.eventID, false);
            grant.doAction();
        });
    }
}
