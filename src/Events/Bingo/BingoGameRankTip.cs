namespace Events.Bingo;

/// <summary>What a place on the leaderboard wins.</summary>
public sealed class BingoGameRankTip : CommonAniTipPanel
{
    public void OnShowQuestGameRankTipMsg() => OnCommonAniTipButtonClick();

    public override void OnTipPanelClose()
    {
        if (isOpening) base.OnTipPanelClose();
    }

    /// <summary>For a row that scrolls away.</summary>
    public void OnTipPanelHide()
    {
        CloseTipPanel();
        PlayAnimation("hide");
    }
}
