using Engine.Controls;

namespace Game.UI.Lists;

/// <summary>Tells that the scroll view on its node moves: tips about what lies in it close then.</summary>
public sealed class SetScrollViewValueWithSlider : Component
{
    public const string ScrollbarChange = "ScrollbarChange";

    public string message = ScrollbarChange;

    protected override void Created() => Get<ScrollView>()?.Scrolled.Add(_ => Stage.Bus.Send(message));
}
