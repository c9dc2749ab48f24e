using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Medals.Machine;

/// <summary>The medal beside the reels. It says which bets count, and shows the medals that a spin has won.</summary>
public sealed class MedalPendantItem : BackLoadButton
{
    [Child("BetChangeTip1")] CommonAniTipPanel mBetTip = null!;
    [Child("BetChangeTip2")] CommonAniTipPanel mFindTip = null!;
    bool isShowBetTips, isShowFindTips;

    static MedalManager Medals => MedalManager.Instance;

    protected override string RestingClip => IsOpen ? Normal : Lock;

    static bool IsFull => Medals.GetMachineMedalByName(MedalManager.Machine)?.IsFull() == true;

    /// <summary>Where every medal is won, no bet can earn more.</summary>
    static bool IsOpen => IsFull || Medals.CheckOpenMachineMedal();

    public override IndieGameBase GetGameManagerInstance() => Medals;

    protected override void Created()
    {
        base.Created();
        Listen("OnBetChange", OnBetChange);
        // A new level can leave the bet below the gate.
        Listen(SlotControllerConstants.ShowBetUpdateMsg, () =>
        {
            if (!IsOpen) OnBetChange();
        });
        Listen("DisactiveButtons", () =>
        {
            mBetTip.CloseIfRead();
            mFindTip.CloseIfRead();
        });
        // What a spin brings is known before its reels stop, and is shown after.
        foreach (var news in new[] { MedalManager.OnUpdateMachineMedalTaskMsg, MedalManager.OnBonusGameRefreshMsg })
        {
            Listen(news, () =>
            {
                if (BetweenSpins.Now) RefreshMedalProgress();
            });
        }
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnSpinEnd);
        // It is made with the scene, before that has named its machine and its bet.
        this.After(0.05, () =>
        {
            RefreshMedalProgress();
            RefreshButtonUI();
        });
    }

    public override void RefreshButtonUI()
    {
        base.RefreshButtonUI();
        if (!Medals.CheckLimitLevel()) Node.Write("Level", $"BET {Utilities.AbbreviateNumber(Medals.Bet)}");
    }

    void RefreshMedalProgress()
    {
        if (Medals.GetMachineMedalByName(MedalManager.Machine) is not { } medal) return;
        Node.Get<MedalIcon>("Image/Medal")!.Show(medal);
        Node.Get<SliderSmoothMgr>("Slider")!.SetValueSmooth(medal.GetMedalProgress());
        Node.Write("Text", medal.GetMedalProgressText());
        Node.Get<RedPointUI>("RedPoint")!.RefreshUI(Medals.pickCount);
    }

    /// <summary>Each tip shows once each time the bet crosses the gate its way.</summary>
    void OnBetChange()
    {
        if (!Medals.IsGameReady() || IsFull) return;
        var counts = Medals.CheckOpenMachineMedal();
        if (counts ? isShowFindTips : isShowBetTips) return;
        (isShowFindTips, isShowBetTips) = (counts, !counts);
        RefreshButtonUI();
        (counts ? mBetTip : mFindTip).OnCloseAniTipButtonClick();
        (counts ? mFindTip : mBetTip).OnOpenAniTipButtonClick();
    }

    public override void OnButtonClick()
    {
        if (IsOpen) Medals.OpenIndieGameMainPanelDialog();
        else SlotController.Current?.RaiseBet(Medals.Bet);
    }

    void OnSpinEnd()
    {
        RefreshMedalProgress();
        if (MedalManager.Won().Count == 0) return;
        PlayAnimation("win");
        BetweenSpins.Announce(MedalManager.ShowWon);
    }
}
