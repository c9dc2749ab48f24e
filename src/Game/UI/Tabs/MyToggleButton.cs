using Engine.Controls;
using Engine.Graphics;
using Engine.Input;

namespace Game.UI.Tabs;

/// <summary>A switch whose children "On" and "Off" show by turns.</summary>
public class MyToggleButton : Toggle;
