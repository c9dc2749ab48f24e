/*
 * Sets the way in just before it plays, which overwrites values set earlier.
 */
namespace Spare.Dialogs;

/// <summary>Always grows in.</summary>
public class ScaleInUIDialog : UIDialog
{
    public override void OnBeforeShowInAnimation()
    {
        UIAnimationIn = UIAnimation.Scale;
        AniDurationIn = ActionCurve.EaseOutBack;
    }
}
