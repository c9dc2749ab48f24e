using System.Runtime.CompilerServices;

namespace Server.Events.StoreExtraPrizes;

/// <summary>
/// A package with a pick draws its prize as it is booked. The prize and the other boxes go to the player as an event
/// that waits until it is claimed, so the pick only reveals.
/// </summary>
public sealed class StoreExtraPrizesEvent : LiveEvent<StoreExtraPrizesEvent.PickRules, StoreExtraPrizesEvent.PickState>
{
    private const string WinAll = "WinAll";

    public sealed class PickRules : EventRules
    {
        /// <summary>One for each box. Coins are a multiple of the package's, gems so many for each dollar.</summary>
        public List<object?> Prizes = [];

        /// <summary>The stars that lie in the boxes, shuffled for each pick.</summary>
        public List<int> Stars = [];
    }

    public sealed class PickState : EventState
    {
        public int Star;
    }

    private StoreExtraPrizesEvent() : base("StoreExtraPrizes") { }

    [ModuleInitializer]
    internal static void Register()
    {
        var picks = new StoreExtraPrizesEvent();
        FeatureTable.Add(picks);
        // An order that is booked after the round still gets its pick; its stars then have a bar of their own.
        Awards.Add(picks.Key, (call, _, _) => picks.Draw(call, picks.StateOf(call) ?? new PickState()));
    }

    protected override void Check(PickRules rules, Dict section)
    {
        if (rules.Prizes.Count != 10 || rules.Stars.Count != 10)
            throw new InvalidDataException("there are ten boxes, each with a prize and stars.");
    }

    private void Draw(Call call, PickState state)
    {
        var prizes = Rules(call).Prizes.OfType<Dict>().OrderBy(_ => call.World.Random.Next()).ToList();
        var stars = Rules(call).Stars.OrderBy(_ => call.World.Random.Next()).ToList();
        var won = prizes.IndexOf(Rewards.Draw(call, prizes,
            static prize => DictionaryUtil.GetDoubleByKey(prize, "Weight", 1)));
        var boxes = prizes.Select((prize, i) => new Dict(Sized(call, prize)) { ["Star"] = (long)stars[i] })
            .ToList();
        var opened = IsWinAll(boxes[won]) ? boxes : [boxes[won]];
        Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenStoreExtraPrizesMainDialog", "AfterPurchasePick,EnterApp",
            Rewards.Summed(opened.Where(static box => !IsWinAll(box))),
            new Dict { ["boxes"] = boxes.ToList<object?>(), ["won"] = (long)won, ["Star"] = (long)state.Star });

        var full = DictionaryUtil.GetIntByKey(Config(call), "StarCount", 10);
        for (state.Star += opened.Sum(static box =>
            DictionaryUtil.GetIntByKey(box, "Star")); state.Star >= full; state.Star -= full)
            Rewards.Offer(call, $"{Key}{call.NextNumber()}", "OpenStoreExtraPrizesWinnerBoosterDialog",
                "OnPickBarFull,EnterApp",
                DictionaryUtil.GetListValue(Config(call), "WinnerBooster") ?? []);
    }

    private static bool IsWinAll(Dict box) => DictionaryUtil.GetDictStringByKey(box, "Type") == WinAll;

    private static Dict Sized(Call call, Dict prize)
    {
        var (kind, count) = (DictionaryUtil.GetDictStringByKey(prize, "Type"),
            DictionaryUtil.GetDoubleByKey(prize, "Count"));
        return Awards.Of(kind, Math.Floor(count * kind switch { "Coins" => Purchases.BookedCoins(call),
            "Gems" => Math.Ceiling(Purchases.BookedPrice(call)), _ => 1 }));
    }
}
