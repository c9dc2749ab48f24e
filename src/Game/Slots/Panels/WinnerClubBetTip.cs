using Game.Actions;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Tells once, each time the bet crosses what the winner club asks for, on which side it is now.</summary>
public abstract class WinnerClubBetTip : CommonAniTipPanel
{
    bool isShowTips;

    /// <summary>Shown for bets that qualify, or for those that don't.</summary>
    protected abstract bool ForEnough { get; }

    protected static IWinnerClub? Club => SlotServices.Current.WinnerClub;

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnBetChange, OnShowTips);
        // A new level may ask for more than the bet that has counted so far. What it brings is told first.
        Listen(SlotControllerConstants.ShowBetUpdateMsg, () => this.After(4, () =>
        {
            if (isShowTips || !ForEnough) OnShowTips();
        }));
        Listen(SlotControllerConstants.DisactiveButtons, () =>
        {
            CloseIfRead();
            // It lies on the reels, and would hide how they stop.
            this.After(1, CloseIfRead);
        });
    }

    /// <summary>The bet has crossed back while it waited.</summary>
    public override bool IsOld(QMEvent? news) => !isShowTips;

    public void OnShowTips()
    {
        if (Club is not { customBet: > 0, IsExpired: false } club || UserProfile.Instance.lv < club.levelLimit) return;
        if (UserProfile.Instance.currentBetNumber >= club.customBet != ForEnough)
        {
            isShowTips = false;
            return;
        }
        if (isShowTips) return;
        isShowTips = true;
        Stage.Bus.Send(TipsPanelManager.ShowTipPanelMsg, ETipPanelChannel.ETipPanelChannel_BottomLeft,
            new PopupWindowData { popupWindow = this, NextClose = true, Priority = Priority });
    }
}
