/*
 * Builds one step for each multiplier of the centre, then on refresh fills the sliders, lights the
 * steps reached and tells the time left until the reset.
 */
using Engine.Controls;
using Engine.Graphics;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Hourly;

/// <summary>The steps of the multiplier, and when it falls back.</summary>
public sealed class LobbyBottomAwardDialogMultiplierPanel : LobbyBottomAwardDialogSubUI
{
    /// <summary>
    /// The medal from which a booth's multiplier flies; it is found by the name that OnInitUI gives
    /// the step.
    /// </summary>
    public Node? Current => Node.Find($"Steps/Slider_{Centre.mNowMultiplierIndex}/Medal");

    public override void OnInitUI()
    {
        foreach (var (index, multiplier) in Centre.Multipliers.Index())
        {
            var step = Templates.Load("MultiplierStep")!;
            step.Name = $"Slider_{index}";
            FindTextAndSetText(step, "Medal/Text", $"x{multiplier}");
            Node.Find("Steps")!.Add(step);
        }
    }

    public override void RefreshUI()
    {
        // A child's position serves as its multiplier index, so Steps must hold just the steps, in
        // the order they were added.
        foreach (var (index, step) in Node.Find("Steps")!.Children.Index())
        {
            step.Get<Slider>("Slider")!.Value = Centre.GetMultiplierSliderVByIndex(index);
            // Steps up to the current one count as reached, while the light marks the current one
            // alone.
            step.Get<Image>("Medal")!.Style = index <= Centre.mNowMultiplierIndex ? "stepOn" : "stepOff";
            FindSceneObjectAndSetActive(step, "Light", index == Centre.mNowMultiplierIndex);
        }
        FindTextAndSetText(Node, "Time", "Resets in " + TimeUtils.GetRemain_Day_OR_HMSR(Centre.GetNextDateTime()));
    }
}
