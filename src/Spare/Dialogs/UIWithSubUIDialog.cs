namespace Spare.Dialogs;

/// <summary>Made of sub-panels that do the work.</summary>
public class UIWithSubUIDialog : UIDialog;
