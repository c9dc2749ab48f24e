using Game.Slots.Bonus;

namespace Game.Slots.Respins;

/// <summary>Gives a machine the step after its reels have stopped.</summary>
public class ReelsLockedProcess : OnPostRunProcess;
