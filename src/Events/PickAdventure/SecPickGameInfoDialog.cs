namespace Events.PickAdventure;

/// <summary>The rules; a swipe turns their pages too.</summary>
public sealed class SecPickGameInfoDialog : EventRulesDialog
{
    public const string TouchInputMsg = "TouchSecPickGameInfoDialogMsg";

    public override void InitUI()
    {
        base.InitUI();
        Listen<int, int>(TouchInputMsg, (horizontal, _) =>
        {
            if (horizontal > 0) OnBtnPreClick();
            else if (horizontal < 0) OnBtnNextClick();
        });
    }
}
