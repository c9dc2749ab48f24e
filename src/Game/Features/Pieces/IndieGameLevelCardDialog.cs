using Game.Features.Kit;

namespace Game.Features.Pieces;

/// <summary>Game cards were won.</summary>
public class IndieGameLevelCardDialog : EventRewardDialog;
