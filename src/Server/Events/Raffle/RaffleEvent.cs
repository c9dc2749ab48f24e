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
        if (Rules(call).Prizes.Find(prize =>
            call.World.Random.NextDouble() >= Math.Pow(1 - 1 / prize.OneIn, state.Score)) is { } won)
            Rewards.Offer(call, id, "OpenBrixaRaffleSuccessDialog", SettledBuff.Due, won.Reward);
        else
            ServerEvents.Add(call, id,
                new() { ["Result"] = "OpenBrixaRaffleFailDialog", ["TriggerPoint"] = SettledBuff.Due });
    }
}
