namespace Game.Dialogs;

/// <summary>A part that wakes by itself.</summary>
public class NewUIDialogSubUI : DialogPart
{
    protected override void Created() => OnInitUI();
}
