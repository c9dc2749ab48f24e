using Engine.Controls;

namespace Game.UI.Tabs;

/// <summary>A switch whose children "On" and "Off" show by turns.</summary>
public class MyToggleButton : Toggle;
