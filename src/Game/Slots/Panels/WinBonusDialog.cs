using Game.Dialogs;

namespace Game.Slots.Panels;

/// <summary>Announces a bonus game.</summary>
public class WinBonusDialog : UIDialog;
