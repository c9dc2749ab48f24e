/*
 * Gives the special rewards' rules their own dialog type; EventRulesDialog does the work.
 */
using Game.Features.Kit;

namespace Game.Bonuses.Videos;

public sealed class SpecialRewardsRuleDialog : EventRulesDialog;
