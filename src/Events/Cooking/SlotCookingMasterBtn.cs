/*
 * Follows the spin task from the slot machine's screen. Messages about spins, bets and data
 * refresh the slider, the red point and the resting clip, and a slider refresh that finds the task
 * ready starts the collection. Collect locks the button, shows the tip and asks the manager;
 * Collected unlocks it and opens the dialogs that follow. A tap shows the task's state in the tip,
 * or repeats a collection that failed.
 */
using Engine.Animation;
using Game.Slots.Runtime;
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>Cooking beside the reels: shows the spin task, collects its currency, and warns of what stops it.</summary>
public sealed class SlotCookingMasterBtn : BackLoadButton
{
    const string Tip = "TaskPanel/Animation/";

    [Child("Slider")] SmoothBar mSliderSmoothMgr = null!;
    [Child("RedPoint")] RedPointUI mRedPointUI = null!;
    [Child("TaskPanel")] CommonAniTipPanel mTaskPanel = null!;
    [Child("TaskPanel/Animation")] Animator mTaskAni = null!;

    /// <summary>
    /// False from the start of a collection until Collected has finished waiting or the request has
    /// failed. Taps and slider refreshes do nothing meanwhile, so one reward isn't asked for twice.
    /// </summary>
    bool isCanClick = true;

    /// <summary>
    /// Full is tested before the bet, so a full task rests on its own clip whatever the bet is.
    /// </summary>
    protected override string RestingClip =>
        Kitchen.CheckCurrencyTaskFull() ? "full" : Kitchen.CheckCurrencyTaskBet() ? "bet" : Normal;

    protected override void Created()
    {
        base.Created();
        Node.OnTap(Tip + "Btn", OpenMainDialog);
        Node.OnTap("BetPanel/BtnBetup", SetToMiniUnlockBet);
        // A spin is answered while its reels turn: the order would tell that it wins.
        Listen(CookingMsg.Order, () =>
        {
            if (BetweenSpins.Now) RefreshSliderProgress();
        });
        // After each free spin too: those that follow count for the next order once this one is collected.
        foreach (var message in new[] { "OneSpinEndMsg", SlotControllerConstants.TriggerMachineStatusSettlementMsg })
            Listen(message, RefreshSliderProgress);
        Listen(CookingMsg.Data, () =>
        {
            RefreshRedPointUI();
            RefreshButtonUI();
        });
        foreach (var message in new[] { SlotControllerConstants.OnInitBet, SlotControllerConstants.OnBetChange,
            "LevelUpMag" })
            Listen(message, RefreshButtonUI);
        RefreshRedPointUI();
    }

    protected override void Started() => RefreshSliderProgress();

    public override void OnButtonClick()
    {
        if (!isCanClick) return;
        // Its collection has failed.
        if (Kitchen.CheckCurrencyTaskCollect())
        {
            Collect();
            return;
        }
        var least = Utilities.AbbreviateNumber(Kitchen.GetCurrencyTaskMinBet());
        Node.Write(Tip + "BetLockPanel/Text", least);
        Node.Write(Tip + "DoingPanel/Text1", Kitchen.GetSpinTaskDescription() ?? "");
        Node.Write(Tip + "DoingPanel/Text2", $"(MIN BET {least})");
        // The same order as RestingClip: a full task shows max even when the bet check also holds.
        mTaskAni.Trigger(Kitchen.CheckCurrencyTaskFull() ? "max" : Kitchen.CheckCurrencyTaskBet() ? "lock" : "doing");
        mTaskPanel.OnCommonAniTipButtonClick();
    }

    public void OpenMainDialog()
    {
        mTaskPanel.OnCloseAniTipButtonClick();
        Kitchen.OpenIndieGameMainPanelDialog();
    }

    public void SetToMiniUnlockBet()
    {
        // Without a running machine no bet is raised, but the button is still redrawn.
        SlotController.Current?.RaiseBet(Kitchen.GetCurrencyTaskMinBet());
        RefreshButtonUI();
    }

    public void RefreshRedPointUI() => mRedPointUI.RefreshUI(Kitchen.Currency);

    public void RefreshSliderProgress()
    {
        if (Kitchen.CheckLimitLevel() || !isCanClick) return;
        var progress = Kitchen.GetCurrencyTaskProgress();
        mSliderSmoothMgr.SetValueSmooth(progress);
        Node.Write("Text", Utilities.TestPercentString1(progress));
        // Started comes through here too, so a task already complete when the button appears is
        // collected then.
        if (Kitchen.CheckCurrencyTaskCollect()) Collect();
    }

    void Collect()
    {
        isCanClick = false;
        var boosted = BuffDataManager.Instance.GetBuffNodeByKey(CookingMasterManager.CoinBooster) != null;
        // With the booster running, a reward of 50 is announced as 100. This changes only the
        // text; the request below takes no amount.
        Node.Write(Tip + "CompletePanel/CollectText",
            $"YOU GET {Kitchen.GetCurrencyTaskRewardCount() * (boosted ? 2 : 1)}");
        mTaskAni.Trigger("collect");
        var wasOpen = mTaskPanel.isOpening;
        mTaskPanel.OnCloseAniTipButtonClick();
        // A tip that was open gets a second to close before it opens again with the collected
        // reward; a closed one needs no such wait.
        this.After(wasOpen ? 1 : 0, mTaskPanel.OnOpenAniTipButtonClick);
        Kitchen.CollectCurrencyTask((_, success) =>
        {
            // The player may have left the machine before the answer comes.
            if (Destroyed) return;
            // A failure frees the button at once; success keeps it locked until Collected.
            isCanClick = !success;
            if (!success) return;
            AudioEntity.Instance.PlayEffect("collect");
            this.After(2, Collected);
        });
    }

    void Collected()
    {
        // The tip may have waited for its turn: the window that follows leaves it time.
        if (mTaskPanel is { open: true, IsRead: false })
        {
            // Looks again each second, with the button still locked, until the tip is read or
            // closed.
            this.After(1, Collected);
            return;
        }
        mTaskPanel.CloseIfRead();
        // This must come before the slider's refresh, which returns early while the flag is false
        // and would leave the old progress standing.
        isCanClick = true;
        RefreshSliderProgress();
        RefreshButtonUI();
        // With notices on, the start dialog comes first and its callback goes on to the currency
        // dialog, so the two don't open together.
        if (Kitchen.EnableShowNotify) Kitchen.OpenIndieGameStartDialog(static () => Kitchen.OpenCurrencyMaxDialog());
        else Kitchen.OpenCurrencyMaxDialog();
    }
}
