namespace Events.TreasureHunt;

/// <summary>The frame of the board: its music, the time that is left and the gems.</summary>
public sealed class TreasureHunterGameMainPanelDialog : ShowingUIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var hunt = TreasureHunterGameManager.Instance;
        LastCall.CountDown(this, hunt.GetExpireDateTime(), form: TimeForm.DaysUpper);
        Listen<long>(UserProfile.GemsShownMsg, ShowGems);
        ShowGems(UserProfile.Instance.gems);
        SetMyBackGroundMusic(hunt.GetkGameMainBundleName(), "background");
    }

    void ShowGems(long gems) => Node.Write("Top/Currency/Text", gems);
}
