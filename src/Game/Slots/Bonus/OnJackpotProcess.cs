namespace Game.Slots.Bonus;

/// <summary>Shows a machine's jackpots and presents a won one. The win's coins are part of the spin.</summary>
public class OnJackpotProcess : BaseExtraAward;

/// <summary>For jackpots that all players share: the server decides them, here they are only shown.</summary>
public class OnNormalJackpotProcess : OnJackpotProcess;
