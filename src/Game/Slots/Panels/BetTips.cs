using Game.Slots.Data;
using Game.Slots.Runtime;
using Game.UI.Tips;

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
        Listen(SlotControllerConstants.DisactiveButtons, OnCloseAniTipButtonClick);
    }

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

/// <summary>The bet is too low for the winner club; its text names the one that isn't.</summary>
public class BetLockTip : WinnerClubBetTip
{
    protected override bool ForEnough => false;

    public override void OpenTipPanel()
    {
        MonoFun.FindTextAndSetText(Node, "Text", $"BET {Utilities.ThousandSeparator(Club?.customBet ?? 0)} TO PLAY FOR THE WINNER CLUB");
        base.OpenTipPanel();
    }
}

/// <summary>The bet counts for the winner club.</summary>
public class BetChangeTip : WinnerClubBetTip
{
    protected override bool ForEnough => true;
}

/// <summary>A level-up has raised the highest bet.</summary>
public class BetUpdate : AniTipPanel
{
    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.ShowBetUpdateMsg, OnShowBetUpdateMsg);
    }

    void OnShowBetUpdateMsg()
    {
        var (bets, level) = (BetConfig.GetInstance(), UserProfile.Instance.lv);
        if (bets.MaximumBettingAtlevel(level) > bets.MaximumBettingAtlevel(level - 1)) ShowAniTipsPane();
    }
}
