namespace Events.Travel;

/// <summary>The rules, on pages.</summary>
public class FantacyTravelGameInfoDialog : EventRulesDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Listen<int, int>(TravelMsg.TouchRules, (horizontal, _) =>
        {
            if (horizontal > 0) OnBtnPreClick();
            else if (horizontal < 0) OnBtnNextClick();
        });
    }
}
