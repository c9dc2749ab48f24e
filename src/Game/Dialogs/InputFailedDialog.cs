namespace Game.Dialogs;

/// <summary>What was typed in can't be taken.</summary>
public sealed class InputFailedDialog : PlainNoticeDialog;
