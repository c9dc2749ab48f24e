using System.Runtime.CompilerServices;

namespace Server.Events.PickBonus;

/// <summary>After a special offer the buyer picks a share on top. Clients draw it; it pays once, within the table.</summary>
public sealed class PickBonusEvent() : Feature(Name)
{
    private const string Name = "PickBonus", Most = "most";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new PickBonusEvent());
        // The event pick game books its jackpots under the same reason.
        Reasons.Set("PickBonusGame", static call => PickBonusGameEvent.TakeUnpaid(call) is > 0 and var won ? new(won)
            : call.Player.Part(Name).Remove(Most, out var most)
            ? new(Math.Clamp(call.Number("number"), 0, Utilities.CastValueLong(most))) : Amount.Nothing);
    }

    public override void OnPurchase(Call call, Product product)
    {
        if (!call.Text("sku").Contains("Special", StringComparison.Ordinal)
            || call.World.Calendar.RoundOf(Name, call.Now) == null) return;
        var best = DictionaryUtil.GetListValue(call.World.Content.Events[Name].Running, Name, "Data")!
            .Max(static entry => DictionaryUtil.GetDoubleByKey(entry as Dict, "Value"));
        call.Player.Part(Name)[Most] = (long)(2 * best * Purchases.BookedCoins(call));
    }
}
