namespace Game.Dialogs;

/// <summary>There is no connection right now.</summary>
public sealed class NetWorkDialog : PlainNoticeDialog;
