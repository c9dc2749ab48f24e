using Game.Features.Kit;

namespace Game.Bonuses.Hourly;

/// <summary>The centre's rules.</summary>
public sealed class LobbyBottomAwardMultiplierDialog : EventRulesDialog;
