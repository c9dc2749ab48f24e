namespace Themes.Links;

/// <summary>The wheel has won respins.</summary>
public sealed class BonusRespinDialog : UIDialog;
