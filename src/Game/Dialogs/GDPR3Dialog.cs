namespace Game.Dialogs;

/// <summary>The terms to read again.</summary>
public sealed class GDPR3Dialog : PlainNoticeDialog;
