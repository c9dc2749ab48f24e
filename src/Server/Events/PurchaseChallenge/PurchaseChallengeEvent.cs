/*
 * Adds the rounded-up price of a purchase to the round's score and compares the score before and
 * after with the config's targets. The client's record is renewed with each counted purchase,
 * while an offer is made only if a target was newly passed. Sized turns coin prizes into amounts
 * before they are summed into that one offer.
 */
using System.Runtime.CompilerServices;

namespace Server.Events.PurchaseChallenge;

/// <summary>
/// Counts the dollars of a round, a price of 4.99 as 5, and offers the prizes of the milestones that they pass.
/// </summary>
public sealed class PurchaseChallengeEvent : LiveEvent<EventRules, EventState>
{
    private PurchaseChallengeEvent() : base("PurchaseChallenge") { }

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new PurchaseChallengeEvent());

    protected override void OnPurchase(Call call, EventState state, Product product)
    {
        var (before, price) = (state.Score, Math.Ceiling(product.Price));
        state.Score += price;
        List<object?> complete = [], reached = [], reward = [];
        foreach (var (i, target) in DictionaryUtil.GetListValue(Config(call),
            "TargetList")!.Select(static t => Utilities.CastValueDouble(t)).Index())
        {
            // Targets must ascend, as the first one out of reach ends the loop. With targets 5, 10
            // and 20, a score of 5 and a price of 6.99, the score becomes 12: "completeList" gets
            // 0 and 1, but just 1 is newly reached, since 5 was paid before.
            if (target > state.Score) break;
            complete.Add((long)i);
            if (target <= before) continue;
            reached.Add((long)i);
            reward.AddRange(((List<object?>)DictionaryUtil.GetListValue(Config(call), "RewardList")![i]!).OfType<Dict>()
                .Select(award => Sized(call, award, target)));
        }
        ActivityRecords.Set(call, Key, complete.Count, RoundAt(call)!.Value.End,
            new Dict { ["totalPurchase"] = state.Score, ["price"] = price, ["completeList"] = complete });
        if (reached.Count == 0) return;
        Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenPurchaseChallengeSettlementDialog",
            "OnPurchaseChallengeSettlement,EnterApp",
            Rewards.Summed(reward), new Dict { ["index"] = reached });
    }

    /// <summary>
    /// Coins grow with the milestone's target, not with the price paid; other awards pass
    /// unchanged.
    /// </summary>
    private static Dict Sized(Call call, Dict award, double target) =>
        DictionaryUtil.GetDictStringByKey(award, "Type") != "Coins" ? award
        : Awards.Of("Coins", PackageAmounts.ChallengeCoins(
            call.World.Products.DefaultCoins(call, "Shop_0_99"), (float)target,
                DictionaryUtil.GetFloatValue(award, 0, "ExtraData", "Multipler")));
}
