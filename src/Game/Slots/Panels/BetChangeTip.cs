namespace Game.Slots.Panels;

/// <summary>The bet counts for the winner club.</summary>
public class BetChangeTip : WinnerClubBetTip
{
    protected override bool ForEnough => true;
}
