namespace Server.Economy;

/// <summary>
/// What gems buy, by the "type" of the request. Each feature adds its goods and works out their price.
/// </summary>
public static class GemSpending
{
    private static readonly Dictionary<string, Func<Call, long>> Goods = [];

    /// <param name="buy">Gives the goods and returns the price in gems.</param>
    public static void Add(string type, Func<Call, long> buy) => Goods.Add(type, buy);

    internal static Amount Book(Call call)
    {
        if (!Goods.TryGetValue(call.Text("type"), out var buy)) throw new Refusal("Nothing to buy");
        var price = buy(call);
        return price >= 0 && price <= call.Player.Gems ? new Amount(0, -price) : throw new Refusal("Not enough gems");
    }
}
