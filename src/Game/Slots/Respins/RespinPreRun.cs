using Game.Slots.Bonus;

namespace Game.Slots.Respins;

/// <summary>Gives a machine the step before its reels start, in which a respin announces itself.</summary>
public class RespinPreRun : OnPreRunProcess;
