namespace Spare.Lists;

/// <summary>
/// Keeps a slider and a scroll bar in step, and tells when they or the scroll view on its node move: tips close then.
/// </summary>
public sealed class SetScrollViewValueWithSlider : Component
{
    public const string ScrollbarChange = "ScrollbarChange";

    public string message = ScrollbarChange;

    /// <summary>Without them, the children "Slider" and "Scrollbar".</summary>
    public Slider? slider;
    public Scrollbar? scrollbar;

    protected override void Created()
    {
        slider ??= Node.Get<Slider>("Slider");
        scrollbar ??= Node.Get<Scrollbar>("Scrollbar");
        slider?.Changed.Add(SetScrollbarValue);
        scrollbar?.Changed.Add(SetSliderValue);
        Get<ScrollView>()?.Scrolled.Add(position =>
        {
            // The view moves its bar without a word.
            if (scrollbar != null) slider?.SetQuietly(scrollbar.Value);
            Stage.Bus.Send(message);
        });
    }

    public void SetSliderValue(float value)
    {
        slider?.SetQuietly(value);
        Stage.Bus.Send(message);
    }

    public void SetScrollbarValue(float value) => scrollbar?.Value = value;
}
