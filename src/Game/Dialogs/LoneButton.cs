using Engine.Controls;

namespace Game.Dialogs;

/// <summary>Beside a notice's button: the back key presses it where the notice has no other.</summary>
public sealed class LoneButton : Component
{
    /// <param name="dialog">The topmost one, which has no close button.</param>
    internal static void Press(UIDialog dialog)
    {
        if (dialog.Node.GetBelow<LoneButton>() is { } own
            && dialog.Node.GetAllBelow<Button>(hidden: false) is [var button] && own.Node == button.Node)
            button.Click();
    }
}
