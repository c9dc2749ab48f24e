
/*
 * Keeps wheels and rank settlements as server events that end after 60 days, and pays them from
 * the stored figures. OfferWheel turns a level's leftover materials into coins, Settle stores the
 * prizes of a final rank, and OnRoundEnded bundles the awards that still wait into one offer. A
 * later request names its event by EventID, which Offered looks up: SpinWheel pays a multiplied
 * amount for gems, while Collect pays the wheel's plain coins or a settlement with the player's
 * picks.
 */
namespace Server.Events.Cooking;

/// <summary>The wheel and the settlement: kept as events of the player, and paid from what these say.</summary>
public sealed partial class CookingEvent
{
    private const string Wheel = "OpenCookingMasterLevelWheelDialog",
        Settlement = "OpenCookingMasterRankSettlementDialog";

    /// <summary>The last places of the divisions, from the lowest.</summary>
    private static readonly int[] Divisions = [50, 10, 3];

    protected override List<object?> RankRewards(Call call, Leaderboard board) =>
        DictionaryUtil.GetListValue(Config(call), "CookingMasterRankReward", "RewardList") ?? [];

    protected override void Settle(Call call, Round round, int rank, List<object?> reward)
    {
        // Counts the divisions that the rank reaches: place 7 is within 50 and 10 but not 3, so
        // lastRank is 2; place 60 gives 0 and place 1 gives 3.
        ActivityRecords.Set(call, Key, 0, call.Now + 60 * TimeMark.Day,
            new() { ["lastRank"] = (long)Divisions.Count(last => rank <= last) });
        var bands = RankRewards(call, Rules(call).Ranks!);
        // Find takes the first band that reaches down to the rank, so the bands must run from the
        // best places to the last; the message's bands[^1] relies on the same order.
        if (bands.Find(band => rank <= CookingAwards.Places(band)?.Last) is not Dict own)
        {
            Rewards.TellEnd(call, Key, round.Start, "CookingMasterEndDialog", "The bistro's last round is over. "
                + $"You finished in place {rank}; prizes went to the first {CookingAwards.Places(bands[^1])?.Last}.");
            return;
        }
        if (reward.Count == 0) return;
        // All bands are stored beside the rank, because Collect pays one chosen prize from each
        // band that the rank falls within. Only the first entry of the reward is turned into
        // coins.
        Offer(call, $"{Key}Rank{call.NextNumber()}", Settlement, "EnterApp,BackLobby", new()
        {
            ["Coins"] = Awards.Coins(call, reward.Take(1)), ["Rank"] = (long)rank, ["Reward"] = Shape.Write(bands),
            ["RankReward"] = Shape.Write(own["RankReward"]),
        });
    }

    /// <summary>Awards that were earned and not collected wait for the player.</summary>
    protected override void OnRoundEnded(Call call, CookingState state, Round round)
    {
        var awards = new CookingAwards(Config(call));
        var left = orders.Close(call);
        // Level still points at the finished level, since only PayLevel moves it on.
        if (state.LevelAwardWaits) left.AddRange(LevelAward(awards, state));
        if (state.RoundAwardWaits) left.AddRange(awards.Round(state.Round, state.Round));
        if (left.Count == 0) return;
        Rewards.Offer(call, $"{Key}-{call.NextNumber()}", "OpenCookingMasterLeftAward", "EnterApp,BackLobby",
            Rewards.Summed(left));
    }

    /// <summary>What is left in the storage room is sold.</summary>
    private void OfferWheel(Call call, CookingState state)
    {
        var rules = Rules(call);
        // Priced before the materials are emptied below. With Leftover 0.5 and LeastLeftover 2,
        // ten materials are worth 5 and none are worth 2.
        var worth = Math.Max(rules.LeastLeftover, rules.Leftover * state.Materials.Values.Sum());
        state.Materials = [];
        Offer(call, $"{Key}Wheel{call.NextNumber()}", Wheel, "EnterApp", new()
        {
            ["MaterialLevelCoins"] = Levels.Round(Awards.Coins(call, [Awards.Of("HCoins", worth)])),
            ["Gems"] = (long)rules.WheelGems,
        });
    }

    private static void Offer(Call call, string id, string action, string point, Dict para) =>
        ServerEvents.Add(call, id, new()
        {
            ["Result"] = action, ["TriggerPoint"] = point, ["EndTime"] = call.Now + 60 * TimeMark.Day, ["Para"] = para,
        });

    /// <summary>The parameters of the event that the request names, if it still waits and is of this action.</summary>
    private static Dict? Offered(Call call, string action) =>
        ServerEvents.Find(call, call.Text("EventID")) is { } entry && Equals(entry["Result"], action)
            ? entry["Para"] as Dict : null;

    private long SpinWheel(Call call)
    {
        var offer = Offered(call, Wheel) ?? throw new Refusal("This wheel has been turned");
        var wedges = DictionaryUtil.GetListValue(Config(call), "CookingMasterLevelWheel")!;
        var wedge = Rewards.Draw(call, [.. Enumerable.Range(0, wedges.Count)],
            (int i) => DictionaryUtil.GetIntByKey(wedges[i] as Dict, "Weight", 1));
        var coins = DictionaryUtil.GetLongByKey(offer, "MaterialLevelCoins")
            .Times(DictionaryUtil.GetFloatByKey(wedges[wedge] as Dict, "Value"));
        // The coins are added here because the return value is the gem price, not the payout.
        call.Player.Coins += coins;
        call.Reply["CookingMasterLevelWheel"] = new Dict { ["wedge"] = (long)wedge, ["coins"] = coins };
        return DictionaryUtil.GetLongByKey(offer, "Gems");
    }

    /// <summary>The wheel's coins as they are, or a settlement. What has been paid before pays nothing.</summary>
    private static Amount Collect(Call call)
    {
        if (Offered(call, Wheel) is { } wheel) return new(DictionaryUtil.GetLongByKey(wheel, "MaterialLevelCoins"));
        if (Offered(call, Settlement) is not { } won) return Amount.Nothing;
        var picks = DictionaryUtil.GetListValue(call.Body, "reward")?.OfType<Dict>().ToList() ?? [];
        foreach (var band in DictionaryUtil.GetListValue(won, "Reward")!.OfType<Dict>())
        {
            // A band that ends above the player's place is skipped. In place 2, with bands ending
            // at 1, 3 and 10, one prize is due from the second and one from the third.
            if (CookingAwards.Places(band)?.Last < DictionaryUtil.GetIntByKey(won, "Rank")) continue;
            // The request only selects: a pick must match a stored award in Type and Count, and
            // the stored award is what is given.
            var pick = DictionaryUtil.GetListValue(band, "Reward")!.OfType<Dict>()
                .FirstOrDefault(award => picks.Exists(asked => Named(asked) == Named(award)));
            Awards.Give(call, [pick ?? throw new Refusal("A prize is still to be chosen")]);
        }
        Awards.Give(call, [won["RankReward"]]);
        return new(DictionaryUtil.GetLongByKey(won, "Coins"));

        static (string, double) Named(Dict award) =>
            (DictionaryUtil.GetDictStringByKey(award, "Type"), DictionaryUtil.GetDoubleByKey(award, "Count"));
    }
}
