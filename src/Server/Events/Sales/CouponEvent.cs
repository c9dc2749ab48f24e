using System.Runtime.CompilerServices;

namespace Server.Events.Sales;

/// <summary>
/// Gives each player, once in a round, the coupons and price cuts of its rules, and the first step of its ladder.
/// </summary>
public sealed class CouponEvent : LiveEvent<CouponEvent.CouponRules, EventState>
{
    public sealed class CouponRules : EventRules
    {
        /// <summary>The parameters of each server event.</summary>
        public List<Dict> Letters = [];

        /// <summary>A game that was open as the round began learns of it later, and shows no letter before.</summary>
        public Dict Condition = [];
    }

    private CouponEvent(string key) : base(key) { }

    [ModuleInitializer]
    internal static void Register()
    {
        foreach (var key in (ReadOnlySpan<string>)["NormalCoupon", "ExclusiveCoupon", "PriceCutUptoSale", "PiggyWheel"])
            FeatureTable.Add(new CouponEvent(key));
    }

    protected override void Begin(Call call, EventState state)
    {
        var end = RoundAt(call)!.Value.End;
        Coupons.StartLadder(call, Key, end);
        foreach (var para in Rules(call).Letters)
            ServerEvents.Add(call, $"{Key}{call.NextNumber()}", new Dict { ["Result"] = "Empty",
                ["TriggerPoint"] = "AtOnce", ["EndTime"] = end, ["ConditionUnit"] = Rules(call).Condition.Copy(),
                ["Para"] = para.Copy() });
    }
}
