namespace Themes.Links;

/// <summary>What a cash symbol has collected.</summary>
public sealed class CashShotDialog : RespinEndDialog;
