using System.Runtime.CompilerServices;

namespace Server.Events.Raffle;

/// <summary>Keeps the tickets of a round as its score, and draws them when it has ended.</summary>
public sealed class RaffleEvent : LiveEvent<RaffleRules, EventState>
{
    private RaffleEvent() : base("BrixaRaffle") => Award(Key, (call, state, tickets) =>
        SettledBuff.Tell(call, Key, RoundAt(call)!.Value.End, [], state.Score += tickets));

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new RaffleEvent());

    protected override void OnRoundEnded(Call call, EventState state, Round round)
    {
        if (state.Score < 1) return;
        var id = $"{Key}{call.NextNumber()}";
        // A player wins one prize at most.
        var place = Rules(call).OneIn.FindIndex(oneIn =>
            call.World.Random.NextDouble() >= Math.Pow(1 - 1 / oneIn, state.Score));
        if (DictionaryUtil.GetListValue(Shipped(call), "Prizes")?.ElementAtOrDefault(place) is List<object?> prize)
            Rewards.Offer(call, id, "OpenBrixaRaffleSuccessDialog", SettledBuff.Due, prize);
        else
            ServerEvents.Add(call, id,
                new() { ["Result"] = "OpenBrixaRaffleFailDialog", ["TriggerPoint"] = SettledBuff.Due });
    }
}
