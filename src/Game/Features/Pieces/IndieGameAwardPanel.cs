using Game.Actions.Awards;

namespace Game.Features.Pieces;

/// <summary>The awards of a level, a round or a settlement, each in a slot of its own.</summary>
public class IndieGameAwardPanel : CommonAwardPanel;
