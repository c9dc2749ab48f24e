namespace Events.Bingo;

/// <summary>The round's levels with their prizes, beside the prize for all of them.</summary>
public sealed class BingoGameLevelAwardDialog : UIDialog
{
    [Child("ContentPanel/AwardPanel")] BingoGameLevelAwardPanel roundPrize = null!;

    public override void InitUI()
    {
        base.InitUI();
        roundPrize.RefreshUI(BingoGameManager.Instance.GetFinalAwardList());
        LastCall.CountDown(this, BingoGameManager.Instance.GetExpireDateTime(), form: TimeForm.DaysUpper);
    }
}
