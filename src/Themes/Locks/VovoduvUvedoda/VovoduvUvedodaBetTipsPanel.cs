/*
 * Looks up the free spins for the current bet when a bet or level message arrives, and rewrites
 * the label.
 */
namespace Themes.Locks.VovoduvUvedoda;

/// <summary>Tells how many free spins the present bet gets, and jumps when that changes.</summary>
public sealed class VovoduvUvedodaBetTipsPanel : PlayAnimatorMono
{
    [Child("Text")] Label text = null!;

    int freespinCount;

    protected override void Created()
    {
        base.Created();
        Listen(SlotControllerConstants.OnInitBet, OnBetChange);
        Listen(SlotControllerConstants.OnBetChange, OnBetChange);
        Listen("LevelChangeMsg", OnBetChange);
    }

    void OnBetChange()
    {
        var count = VovoduvUvedodaMachineData.FreeSpinsAt(UserProfile.Instance.currentBetNumber);
        // Compared before the next line stores the new count. The field starts at 0, so the first
        // count shows without a jump.
        if (count != freespinCount && freespinCount > 0) PlayAnimation("bigwin");
        text.Text = $"THIS BET: {freespinCount = count} FREE SPINS";
    }
}
