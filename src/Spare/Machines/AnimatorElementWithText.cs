/*
 * Copies the coins' text into the loaded animation's label, at "Animation/Top/TopText" or else
 * "Animation/Symbol/Text"; an empty text leaves the label as it came.
 */
namespace Spare.Machines;

/// <summary>Its animation shows the cell's value.</summary>
public class AnimatorElementWithText : AnimatorElement
{
    public override void LoadAnimation()
    {
        base.LoadAnimation();
        if (AnimationGO is not { } made || CoinsText is not { Text.Length: > 0 } coins) return;
        var text = made.Get<Label>("Animation/Top/TopText") ?? made.Get<Label>("Animation/Symbol/Text");
        if (text != null) text.Text = coins.Text;
    }
}
