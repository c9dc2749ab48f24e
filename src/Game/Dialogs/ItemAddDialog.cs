namespace Game.Dialogs;

/// <summary>Something new has come into the machine.</summary>
public sealed class ItemAddDialog : UIDialog;
