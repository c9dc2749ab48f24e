/*
 * Draws the state of DefendFarmManager beside the reels and keeps only what it last drew, so that
 * a spin's gain can be noticed and animated. Created subscribes to the messages that drive
 * everything else: a settled spin runs OnSpinEnd and, when the bolts have landed, OnCharged; a
 * finished round runs OnTimeDown; a changed bet redraws the lock. Update removes the button when
 * the night is over, but only while _attacked is false, so the last attack can still be played.
 */
using System.Collections;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.DefendFarm;

/// <summary>The farm beside the reels. It shows what spins charge, and plays each attack.</summary>
public sealed class DefendFarmPendantItem : BackLoadButton
{
    const double WarnAfter = 30;

    [Child("TipsPanel/WarnTipsPanel")] CommonAniTipPanel mWarnTipPanel = null!;
    [Child("TipsPanel/DefendSuccessTipsPanel")] CommonAniTipPanel mSuccessTipPanel = null!;
    [Child("TipsPanel/DefendFailTipsPanel")] CommonAniTipPanel mFailTipPanel = null!;
    [Child("TipsPanel/BetTipsPanel")] CommonAniTipPanel mLockTipPanel = null!;
    [Child("Slider")] SliderSmoothMgr mSlider = null!;
    [Child("RedPoint")] RedPointUI mRedPointUI = null!;
    [Child("FlyPanel")] CommonBezierPathMove mBolts = null!;
    bool IsOpenLockTips, _attacked;

    /// <summary>An attack waits behind another window: of those that follow meanwhile only the last is played.</summary>
    bool _waits;

    /// <summary>
    /// _defences is the count last drawn; _result belongs to the newest attack, and a waiting
    /// dialog reads it only when it opens.
    /// </summary>
    int _defences, _result;
    float _progress;

    static DefendFarmManager Farm => DefendFarmManager.Instance;

    protected override string RestingClip => Farm.CheckDefendFarmUnLock() ? Normal : Lock;

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnSpinEnd);
        Listen(DefendFarmManager.DealMsg, RefresBoosterSpins);
        Listen(DefendFarmManager.RoundEndMsg, () => Run(OnTimeDown()));
        Listen("OnBetChange", RefreshButtonUI);
        RefreshSliderProgress();
        RefreshRedPoint();
        RefresBoosterSpins();
        PlayTimeDown();
    }

    protected override void Update()
    {
        base.Update();
        // The night has ended while no machine was open.
        if (!Farm.IsDefending && !_attacked) DestroyButton();
    }

    /// <summary>A new level, too, may raise the least bet above the player's.</summary>
    public override void RefreshButtonUI()
    {
        base.RefreshButtonUI();
        Node.Write("Level", $"BET {Utilities.AbbreviateNumber(Farm.GetDefendFarmMinBet())}");
        var locked = !Farm.CheckDefendFarmUnLock();
        // The tip opens only on the change from unlocked to locked. IsOpenLockTips remembers that
        // state, so further refreshes at a low bet don't open it again.
        if (!locked) mLockTipPanel.OnCloseAniTipButtonClick();
        else if (!IsOpenLockTips) mLockTipPanel.OnOpenAniTipButtonClick();
        IsOpenLockTips = locked;
    }

    public override void OnButtonClick()
    {
        // A locked farm first tries to raise the bet to the least one. Without a slot controller
        // the comparison with true fails as well, and the tip opens instead.
        if (Farm.CheckDefendFarmUnLock()) Farm.OpenIndieGameMainPanelDialog();
        else if (SlotController.Current?.RaiseBet(Farm.GetDefendFarmMinBet()) == true)
        {
            mWarnTipPanel.OnCloseAniTipButtonClick();
            RefreshButtonUI();
        }
        // The bet stands while the reels turn.
        else mLockTipPanel.OnOpenAniTipButtonClick();
    }

    void RefreshSliderProgress(Action? endBack = null)
    {
        // The progress is recorded as soon as the slider starts, so OnSpinEnd compares with the
        // target and not with a position halfway.
        mSlider.SetValueSmooth(_progress = Farm.mDefendProgress, null, endBack);
        Node.Write("Text", Utilities.TestPercentString1(Farm.mDefendProgress));
    }

    void RefreshRedPoint() => mRedPointUI.RefreshUI(_defences = Farm.mDefendCount);

    void RefresBoosterSpins()
    {
        Node.Switch("BoosterPanel", Farm.mValidSpins > 0);
        Node.Write("BoosterPanel/Text", $"{Farm.mValidSpins} SPIN{(Farm.mValidSpins == 1 ? "" : "S")}");
    }

    void OnSpinEnd()
    {
        OnDefendFarmStart();
        RefresBoosterSpins();
        // Both values were copied from the same manager fields, so exact equality, even of floats,
        // means that nothing has come in and no bolt flies.
        if (Farm.mDefendProgress == _progress && Farm.mDefendCount == _defences) return;
        // Only the progress is recorded now. _defences must keep its old value until OnCharged,
        // which compares it with the new count to see whether the meter was filled.
        _progress = Farm.mDefendProgress;
        // The reels stand in the middle of the screen, wherever the column has scrolled to.
        mBolts.mFlyStartPos!.WorldPosition = default;
        // Each landing takes one off: with three bolts the first two do nothing and the third
        // charges the meter. The Destroyed check covers a button removed during the flight.
        var flying = mBolts.mFlyObjCount;
        mBolts.DoMissionStarFly(() =>
        {
            if (--flying == 0 && !Destroyed) OnCharged();
        });
    }

    void OnCharged()
    {
        // A risen count means that the meter went past its end: from 2 defences to 3 it runs to
        // 100%, the red point is redrawn, and it climbs again from zero to the progress left over.
        // Otherwise it moves straight to the new progress.
        var full = Farm.mDefendCount > _defences;
        _defences = Farm.mDefendCount;
        if (currentTrigger != Lock) PlayAnimation(full ? "win" : "up");
        if (!full)
        {
            RefreshSliderProgress(RefreshRedPoint);
            return;
        }
        AudioEntity.Instance.PlayEffect("collect");
        // Going down to what is left, the meter would seem to lose its charge.
        Node.Write("Text", "100%");
        mSlider.SetValueSmooth(1, endCallBack: () =>
        {
            RefreshRedPoint();
            // Set without smoothing, so that the next call climbs from empty and doesn't slide
            // back from full.
            mSlider.SetValue(0);
            RefreshSliderProgress();
        });
    }

    void OnDefendFarmStart()
    {
        if (!Farm.JustBegun) return;
        // Cleared before anything is shown, so that the next settled spin doesn't announce the
        // same night again.
        Farm.JustBegun = false;
        mWarnTipPanel.OnOpenAniTipButtonClick();
        this.After(0.5, () =>
            BetweenSpins.Announce(() => this.Living()?.GetGameManagerInstance()?.OpenIndieGameMainPanelDialog()));
    }

    /// <summary>Counts down to the next attack. From the second on, a warning comes after half a minute.</summary>
    void PlayTimeDown()
    {
        Node.Switch("TimePanel", true);
        CountdownText.Start(Node, "TimePanel/Text", Farm.GetNowRoundTime());
        // The round is captured now and compared after the delay: a warning set in round 3 stays
        // silent if round 4 has come by then, or if the fence already covers the rest.
        if (Farm.mRound is not 0 and var round) this.After(WarnAfter, () =>
        {
            if (Farm.mRound == round && !Farm.IsFenceFull) mWarnTipPanel.OnOpenAniTipButtonClick();
        });
    }

    IEnumerator OnTimeDown()
    {
        // The local copy keeps this attack's outcome for its own tip, while the field may be
        // overwritten by a later attack during the waits.
        var result = _result = Farm.mDefendResult;
        // Holds off Update, which would otherwise remove the button as soon as the last attack
        // ends the night.
        _attacked = true;
        RefreshRedPoint();
        Node.Switch("TimePanel", false);
        if (!_waits)
        {
            // Stays set until the dialog opens, so a second attack meanwhile only replaces _result
            // and queues no second window.
            _waits = true;
            Farm.OpenDialog(nameof(DefendFarmAlienDialog), atOnce: false, part: "Alien", init: dialog =>
            {
                _waits = false;
                ((DefendFarmAlienDialog)dialog).Play(_result, Node.Living());
            });
        }
        // Of the results, 0 opens the success tip and 1 the failure tip; another value, such as
        // the initial -1, opens none.
        yield return Wait.Seconds(2);
        (result switch { 0 => mSuccessTipPanel, 1 => mFailTipPanel, _ => null })?.OnOpenAniTipButtonClick();
        yield return Wait.Seconds(2);
        // After the last attack no countdown starts, and the next Update removes the button.
        _attacked = false;
        if (Farm.IsDefending) PlayTimeDown();
    }
}
