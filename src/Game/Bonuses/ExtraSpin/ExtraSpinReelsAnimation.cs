using Game.Slots.Runtime;

namespace Game.Bonuses.ExtraSpin;

/// <summary>A win of a machine inside a sale only shows in the balance.</summary>
public class ExtraSpinReelsAnimation : ReelsAnimation
{
    public override void PlayNormalAwardAnimation()
    {
        if (machineController.HasWin()) UserProfile.Instance.JustSendMessage();
    }
}
