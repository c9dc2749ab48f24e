namespace Game.Slots.Panels;

/// <summary>For machines whose grand jackpot has a dialog of its own.</summary>
public class GrandJackpotDialog : JackpotWinDialog;
