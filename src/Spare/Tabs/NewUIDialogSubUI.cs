namespace Spare.Tabs;

/// <summary>A part that wakes by itself.</summary>
public class NewUIDialogSubUI : DialogPart
{
    protected override void Created() => OnInitUI();
}
