namespace Themes.Progress.VevedirerAririror;

/// <summary>Announces the wheel as free spins are announced.</summary>
public sealed class WheelBonusStartDialog : FreespinStartDialog;
