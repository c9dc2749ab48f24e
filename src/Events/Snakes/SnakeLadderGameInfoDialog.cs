/*
 * Turns the rule pages by swipe too: a positive horizontal value goes back, a negative one
 * forward, zero does nothing.
 */
namespace Events.Snakes;

/// <summary>The rules, on pages.</summary>
public sealed class SnakeLadderGameInfoDialog : EventRulesDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Listen<int, int>(SnakesMsg.TouchRules, (horizontal, _) =>
        {
            if (horizontal > 0) OnBtnPreClick();
            else if (horizontal < 0) OnBtnNextClick();
        });
    }
}
