using System.Runtime.CompilerServices;
using Server.Players;

namespace Server.Economy;

/// <summary>
/// An order is asked for, paid in the store, verified here, and its goods are booked once by a balance update.
/// </summary>
public static class Purchases
{
    /// <summary>Kinds of packages whose coins don't follow from the package alone.</summary>
    private static readonly Dictionary<string, Func<Call, Product, long>> Amounts = [];

    /// <summary>
    /// Orders that the client has marked by a "deal", and their coins; null leaves them the package's.
    /// </summary>
    private static readonly Dictionary<string, Func<Call, Product, long?>> Deals = [];

    /// <summary>
    /// What the latest orders were worth when they were opened, by their ids. None gets less, however late it is
    /// booked.
    /// </summary>
    private const string Quotes = "quotes";

    /// <summary>Of the order that is being booked.</summary>
    private const string Booking = "booking";

    private const int MostQuotes = 12;

    private static readonly Dictionary<string, Func<Call, Product, long>> Worths = [];

    public static void SetDeal(string deal, Func<Call, Product, long?> coins) => Deals[deal] = coins;

    /// <summary>
    /// A feature prices its own kind of package. Unlike <see cref="SetAmount"/> this is also asked as an order opens,
    /// so it must change nothing.
    /// </summary>
    public static void SetWorth(string coinType, Func<Call, Product, long> coins) => Worths[coinType] = coins;

    /// <summary>The coins and gems of a package with all that applies now.</summary>
    public static Amount Worth(Call call, Product product)
    {
        if (Worths.TryGetValue(product.CoinType, out var own)) return new Amount(own(call, product));
        var (world, promotion) = (call.World, FeatureTable.All.Sum(feature => feature.Promotion(call, product)));
        var coins = world.Products.Coins(product, world.Levels, world.Vip, call.Player, promotion,
            ShopPromotions.UpTo(call, product),
            Products.LeagueBonus(call), product.SubType == nameof(CoinPack.OneTimeOffer) ? OneTimeFactor(call) : 1);
        return new Amount(coins, Products.Gems(product, product.IsGems ? promotion : 0));
    }

    private static float OneTimeFactor(Call call)
    {
        var usual = DictionaryUtil.GetFloatByKey(call.World.Content.Section("GroupConfig"), "oneTimeOffer", 1);
        return DictionaryUtil.GetFloatByKey(call.Player.Group, "oneTimeOffer", usual);
    }

    /// <summary>What the purchase pays that is being booked, for <see cref="Feature.OnPurchase"/>.</summary>
    public static long BookedCoins(Call call) => DictionaryUtil.GetLongByKey(call.Player.Part(Booking), "coins");

    /// <summary>The dollars that were paid for it.</summary>
    public static float BookedPrice(Call call) => DictionaryUtil.GetFloatByKey(call.Player.Part(Booking), "price");

    /// <summary>What <see cref="Feature.OnOrder"/> has noted for it.</summary>
    public static Dict? Promise(Call call) =>
        DictionaryUtil.GetDictionaryValue(call.Player.Part(Quotes), call.Text("orderid"), "promise");

    [ModuleInitializer]
    internal static void Register()
    {
        Routes.Add("neworder", Open);
        Routes.Add("checkOrderState", Verify);
    }

    /// <summary>A feature works out the coins of its own kind of package.</summary>
    public static void SetAmount(string coinType, Func<Call, Product, long> coins) => Amounts[coinType] = coins;

    /// <summary>
    /// Orders that are paid and whose goods were never booked; the client deals with them after sign-up.
    /// </summary>
    internal static List<object?> Unfinished(Call call) =>
        [.. call.World.Database.OrdersOf(call.Player.Uid, OrderState.Dealing).Select(order => new Dict
        {
            ["id"] = order.Id, ["pid"] = order.Pid, ["sku"] = order.Sku, ["state"] = OrderState.Dealing,
            ["package"] = Package(call, order),
        })];

    /// <summary>An event's package, which the client no longer knows once the round is over.</summary>
    private static Dict? Package(Call call, Order order) =>
        call.World.Products.Find(order.Sku) is { Event.Length: > 0 } product ? product.Data.Copy() : null;

    private static void Open(Call call)
    {
        var sku = call.Text("sku");
        if (call.World.Products.Find(sku) is not { } product) throw new Refusal("Unknown package");
        if (product.Event != "" && call.World.Calendar.RoundOf(product.Event, call.Now) == null)
            throw new TimeIsUp();
        // A running price cut sells the package under a cheaper product; the features decide whether it is true.
        var pid = call.Text("pid");
        if (pid != product.Pid && !FeatureTable.All.Any(feature => feature.AllowsPrice(call, product, pid)))
            throw new Refusal("Wrong price");
        var order = new Order(Guid.NewGuid().ToString("N"), call.Player.Uid, sku, pid, OrderState.Open, call.Now);
        call.World.Database.SaveOrder(order);
        call.Reply["id"] = order.Id;
        var promise = new Dict();
        FeatureTable.Each(call, feature => feature.OnOrder(call, product, promise));
        var (coins, gems) = Worth(call, product);
        var quotes = call.Player.Part(Quotes);
        if (quotes.Count >= MostQuotes) quotes.Remove(quotes.Keys.FirstOrDefault(IsNotWaiting) ?? "");
        quotes[order.Id] = new Dict
        {
            ["coins"] = coins, ["gems"] = gems, ["goods"] = ShopPromotions.Goods(call, product),
            ["points"] = Points(call, call.World.Products.SoldAs(product, pid)),
            ["deal"] = call.Text("deal"), ["promise"] = promise,
        };

        bool IsNotWaiting(string id) => call.World.Database.Order(id)?.State != OrderState.Dealing;
    }

    private static void Verify(Call call)
    {
        var order = call.World.Database.Order(call.Text("id"));
        call.Reply["id"] = call.Text("id");
        call.Reply["pid"] = order?.Pid ?? call.Text("pid");
        call.Reply["sku"] = order?.Sku ?? call.Text("sku");
        if (order == null || order.Uid != call.Player.Uid)
        {
            call.Reply["state"] = "notfind";
            return;
        }
        if (order.State == OrderState.Done)
        {
            call.Reply["state"] = "repeat";
            return;
        }
        if (call.Text("Payload") == "" || call.Text("pid") != order.Pid)
        {
            call.Reply["state"] = "failed";
            return;
        }
        if (order.State == OrderState.Open) call.World.Database.SaveOrder(order with { State = OrderState.Dealing });
        call.Reply["state"] = "success";
        call.Reply["package"] = Package(call, order);
    }

    internal static Amount Book(Call call)
    {
        var order = call.World.Database.Order(call.Text("orderid"));
        if (order == null || order.Uid != call.Player.Uid || order.State == OrderState.Open)
            throw new Refusal("No such order");
        // Older files hold a single quote, which names its order.
        if (call.Player.State.Remove("quote", out var single)
            && DictionaryUtil.GetObject(single as Dict, "id") is string id)
            call.Player.Part(Quotes)[id] = single;
        var quote = DictionaryUtil.GetDictionaryValue(call.Player.Part(Quotes), order.Id) ?? [];
        // The player record in the reply takes back what the client has added a second time.
        if (order.State == OrderState.Done)
        {
            call.Reply[PackageAmounts.Booked] = DictionaryUtil.GetDictionaryValue(quote, PackageAmounts.Booked)?.Copy();
            return Amount.Nothing;
        }
        call.World.Database.SaveOrder(order with { State = OrderState.Done });

        var product = call.World.Products.Find(order.Sku) ?? throw new Refusal("Unknown package");
        product = call.World.Products.SoldAs(product, order.Pid);
        var worth = Worth(call, product);
        var extra = Deals.GetValueOrDefault(DictionaryUtil.GetDictStringByKey(quote, "deal"))?.Invoke(call, product);
        var coins = extra
            ?? Amounts.GetValueOrDefault(product.CoinType)?.Invoke(call, product)
            ?? Math.Max(worth.Coins, DictionaryUtil.GetLongByKey(quote, "coins"));
        var gems = Math.Max(worth.Gems, DictionaryUtil.GetLongByKey(quote, "gems"));
        var goods = DictionaryUtil.GetListValue(quote, "goods") ?? ShopPromotions.Goods(call, product);
        var booked = new Dict
        {
            ["coins"] = coins, ["gems"] = gems, ["price"] = (double)product.Price, ["goods"] = goods,
            ["isExtra"] = extra != null,
        };
        (call.Player.State[Booking], quote[PackageAmounts.Booked], call.Reply[PackageAmounts.Booked]) =
            (booked, booked.Copy(), booked.Copy());
        // The points are those that the package showed, also when its goods raise the VIP level.
        var points = Math.Max(Points(call, product), DictionaryUtil.GetLongByKey(quote, "points"));
        // Events note all that was bought.
        product = product with { Data = new(product.Data) { ["Reward"] = goods.Concat(product.Reward).ToList() } };
        Awards.Give(call, product.Reward);
        VipPoints.Add(call, points);
        Note(call, product);
        FeatureTable.Each(call, feature => feature.OnPurchase(call, product));
        return new Amount(coins, gems);
    }

    private static long Points(Call call, Product product) =>
        PackageAmounts.VipPoints(product.Price) * VipPoints.Multiple(call);

    /// <summary>What offers and conditions later ask about the player as a customer.</summary>
    private static void Note(Call call, Product product)
    {
        var count = call.Group("purchases") + 1;
        var total = DictionaryUtil.GetDoubleByKey(call.Player.Group, "cumulativePayment")
            + Math.Round(product.Price, 2);
        call.SetGroup("purchases", count);
        call.SetGroup("cumulativePayment", total);
        call.SetGroup("avgPayment", total / count);
        if (product is { IsGems: false, CoinType: "CoinPack" }) call.SetGroup("coinPack", true);
    }
}
