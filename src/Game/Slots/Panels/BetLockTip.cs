namespace Game.Slots.Panels;

/// <summary>The bet is too low for the winner club; its text names the one that isn't.</summary>
public class BetLockTip : WinnerClubBetTip
{
    protected override bool ForEnough => false;

    public override void OpenTipPanel()
    {
        MonoFun.FindTextAndSetText(Node, "Text",
            $"BET {Utilities.ThousandSeparator(Club?.customBet ?? 0)} TO PLAY FOR THE WINNER CLUB");
        base.OpenTipPanel();
    }
}
