using System.Runtime.CompilerServices;

namespace Server.Events.PickBonus;

/// <summary>
/// After a special offer the buyer picks a share on top. Clients draw it; it pays once, within the table.
/// </summary>
public sealed class PickBonusEvent() : Feature(Name)
{
    private const string Name = "PickBonus", Most = "most", Bought = "bought";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new PickBonusEvent());
        // The event pick game books its jackpots under the same reason.
        Reasons.Set("PickBonusGame", static call => PickBonusGameEvent.TakeUnpaid(call) is > 0 and var won ? new(won)
            : call.Player.Part(Name).Remove(Most, out var most)
            ? new(Math.Clamp(call.Number("number"), 0, Utilities.CastValueLong(most))) : Amount.Nothing);
    }

    /// <summary>A pick that the offer was sold with stays, however late it is booked.</summary>
    public override void OnOrder(Call call, Product product, Dict promise)
    {
        if (HasPick(call)) promise[Name] = true;
    }

    public override void OnPurchase(Call call, Product product)
    {
        if (!HasPick(call) && Purchases.Promise(call)?.ContainsKey(Name) != true) return;
        call.Player.Part(Name)[Bought] = Purchases.BookedCoins(call);
        call.Player.Part(Name)[Most] = (long)(2 * Shares(call).Max(Share) * Purchases.BookedCoins(call));
        if (call.Flag(UpdataAsset.IsLate)) DrawLeft(call);
    }

    private static bool HasPick(Call call) => call.Text("sku").Contains("Special", StringComparison.Ordinal)
        && call.World.Calendar.RoundOf(Name, call.Now) != null;

    public override void OnSignup(Call call)
    {
        if (!call.Flag(BalanceOutbox.Picked)) DrawLeft(call);
    }

    /// <summary>A card that nobody picks any more is drawn here.</summary>
    private static void DrawLeft(Call call)
    {
        if (call.Player.State.GetValueOrDefault(Name) is not Dict kept || !kept.Remove(Most)) return;
        var coins = (long)(DictionaryUtil.GetLongByKey(kept, Bought) * Share(Rewards.Draw(call, Shares(call))));
        Rewards.Offer(call, Name + call.NextNumber(), "OpenDialog", SettledBuff.Due, [Awards.Of("Coins", coins)],
            new() { ["DialogName"] = "PickBonusLeftDialog" });
    }

    private static double Share(object? entry) => DictionaryUtil.GetDoubleByKey(entry as Dict, "Value");

    private static List<object?> Shares(Call call) =>
        DictionaryUtil.GetListValue(call.World.Content.Events[Name].Running, Name, "Data")!;
}
