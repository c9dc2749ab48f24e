namespace Spare.Tabs;

/// <summary>A switch whose children "On" and "Off" show by turns.</summary>
public class MyToggleButton : Toggle;
