using Game.Slots.Data;

namespace Events.WinPromotions;

/// <summary>For a while the best win is paid again, up to a limit in which the packs differ.</summary>
public sealed class WinAgainAward : StatusAward
{
    public override string Type_Short_Label() => $"Win Again up to {Limit(ExtraData)}";

    /// <summary>At the player's level, in coins: "500M".</summary>
    /// <param name="extra">Has it as "Most", in usual bets.</param>
    internal static string Limit(Dict? extra) => Utilities.AbbreviateNumber((long)(
        DictionaryUtil.GetDoubleByKey(extra, "Most", 100) * BetConfig.Usual(BetConfig.GetInstance().GetUsualMaxBet())));
}
