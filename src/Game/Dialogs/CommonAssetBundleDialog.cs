namespace Game.Dialogs;

/// <summary>A dialog that is all template.</summary>
public sealed class CommonAssetBundleDialog : PlainNoticeDialog;
