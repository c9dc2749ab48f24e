using static Server.Events.Album.AlbumRules;

namespace Server.Events.Album;

/// <summary>
/// The ways of a card into the album and out of it. Cards are booked at once; their event only shows them, and is kept
/// until it has.
/// </summary>
public sealed partial class AlbumEvent
{
    private const string PackPoint = "CheckNewCardPackage", AnyCard = "WildCardPack";
    private const string BySpin = "Random Spin", ByLevel = "Level Up", Welcome = "New_Album";
    private const int HistoryLength = 50;

    /// <summary>For trading: takes a spare copy of a standard card. False when the player has none.</summary>
    public bool TakeSpare(Call call, int group, int index)
    {
        if (StateOf(call) is not { } state) return false;
        var card = CardOf(state, new Dict { ["groupIndex"] = (long)group, ["cardIndex"] = (long)index }, "cardIndex");
        if (TypeOf(card) != Standard || state.Counts[card] < 2) return false;
        state.Counts[card]--;
        return true;
    }

    /// <summary>
    /// For trading: gives one card, which shows at the next check for packs. False while the album is closed.
    /// </summary>
    /// <param name="source">As the history shows it.</param>
    public bool GiveCard(Call call, int group, int index, string source)
    {
        if (StateOf(call) is not { } state) return false;
        var card = CardOf(state, new Dict { ["groupIndex"] = (long)group, ["cardIndex"] = (long)index }, "cardIndex");
        Deliver(call, state, [card], source);
        return true;
    }

    /// <summary>For trading: puts a card that was given in the last season into its album.</summary>
    /// <returns>Whether it has filled a group there, whose prize is offered then.</returns>
    public bool FillLast(Call call, int card)
    {
        // This ends the last season, if nothing has yet.
        if (StateOf(call) == null) return false;
        var (filled, last) = (false, call.World.Calendar.RoundOf(Key, RoundAt(call)!.Value.Start - 1)!.Value);
        ChangePast(call, last.Start, state =>
        {
            filled = state.Counts[card]++ == 0 && IsFull(state, card / GroupSize);
            if (filled) OfferPrizes(call, state, card / GroupSize, last);
        });
        return filled;
    }

    protected override void OnSpin(Call call, AlbumState state, Spin spin)
    {
        var rules = Rules(call);
        if (spin.LevelUps > 0) GiveDrawn(rules.LevelPacks, ByLevel);
        else if (spin.Cost > 0 && call.World.Random.NextDouble() * rules.SpinsPerPack < Bets.Weight(call, spin.Cost))
            GiveDrawn(IsLucky(call, spin.Machine) ? rules.LuckySpinPacks : rules.SpinPacks, BySpin);

        void GiveDrawn(List<object?> table, string source) =>
            GivePacks(call, state, DictionaryUtil.GetDictStringByKey(Rewards.Draw(call, table), "Type"), 1, source);
    }

    private static bool IsLucky(Call call, string machine) =>
        DictionaryUtil.GetBoolValue(call.World.Content.Section("SlotInfo"), false, machine, "LuckyFlag");

    /// <summary>What waited for the album, bought or won, comes with the album itself.</summary>
    private static string SourceOf(Call call, AlbumState state) => call.Text("reason") switch
    {
        "buy" => "Purchase",
        "brixaCardLuckSpin" => "Lucky_Spin",
        "brixaCardWheel" => "Star_Wheel",
        _ when call.Text("taskId") != "" => "Mission",
        _ => state.History is [.., { Source: Welcome } last] && last.Time == call.Now ? Welcome : "Win",
    };

    private void GivePacks(Call call, AlbumState state, string kind, double count, string source)
    {
        var rules = Rules(call);
        var pack = rules.Packs[kind];
        var all = Enumerable.Range(0, rules.CardCount).ToList();
        var promised = all.FindAll(card => TypeOf(card) == pack.Type && rules.StarsOf(card) >= pack.Stars);
        for (var i = 0; i < count; i++)
        {
            List<int> cards = [Draw(promised, rules.FreshPromised)];
            while (cards.Count < pack.Cards) cards.Add(Draw(all.FindAll(card => !cards.Contains(card)), rules.Fresh));
            // The best is turned over last.
            Deliver(call, state, [.. cards.OrderBy(static card => TypeOf(card) != Standard).ThenBy(rules.StarsOf)],
                source, kind);
        }

        int Draw(List<int> pool, double fresh)
        {
            if (call.World.Random.NextDouble() < fresh
                && pool.FindAll(card => state.Counts[card] == 0) is [_, ..] missing)
                pool = missing;
            return Rewards.Draw(call, pool, rules.WeightOf);
        }
    }

    /// <param name="kind">Of the pack that the player tears open; empty for cards that come loose.</param>
    private void Deliver(Call call, AlbumState state, List<int> cards, string source, string kind = "")
    {
        List<object?> shown = [], history = [];
        foreach (var card in cards)
        {
            var isNew = state.Counts[card]++ == 0;
            var received = new AlbumState.Received { Card = card, Time = call.Now, Source = source };
            shown.Add(new Dict(Place(card)) { ["isNew"] = isNew });
            history.Add(Describe(received));
            state.History.Add(received);
            if (isNew) state.Unseen.Add(card);
            if (isNew && IsFull(state, card / GroupSize)) OfferPrizes(call, state, card / GroupSize);
            if (TypeOf(card) == Ace) CountLuckyCard(Rules(call), state);
        }
        state.History.RemoveRange(0, Math.Max(0, state.History.Count - HistoryLength));
        Tasks.Count(call, "CollectBrixaCard", cards.Count);
        var para = new Dict
        {
            ["cardList"] = shown, ["brixaCardHistoryList"] = history, ["Pack"] = kind,
            ["needUnpack"] = kind != "" && source is not (BySpin or ByLevel),
            ["isACE"] = cards.Exists(static card => TypeOf(card) == Ace),
        };
        // A later sign-up brings the stock by itself.
        var kept = Entry(PackPoint, -10, new(para) { ["Stock"] = new Dict { ["seasonName"] = SeasonName(call) } });
        kept["EndTime"] = RoundAt(call)!.Value.End;
        ServerEvents.Add(call, $"album-pack-{call.NextNumber()}", kept);
        ServerEvents.Tell(call, new(kept) { ["Para"] = new Dict(para) { ["Stock"] = Stock(call, state) } });
    }

    /// <summary>Each is a lucky spin, and the challenge's steps give more.</summary>
    private static void CountLuckyCard(AlbumRules rules, AlbumState state)
    {
        state.LuckyCards++;
        state.LuckySpins += 1
            + rules.Challenge.Where(step => step.LuckyCard == state.LuckyCards).Sum(step => step.SpinCount);
    }

    private void GiveWild(Call call, string kind, double count)
    {
        var (entries, each) = kind == AnyCard ? ((int)count, 1L) : (1, (long)count);
        for (var i = 0; i < entries && each > 0; i++)
        {
            var para = new Dict { ["isWild"] = true, ["cardType"] = kind, ["cardCount"] = each };
            var entry = kind == AnyCard ? Entry(PackPoint, -15, para)
                : Entry(PackPoint, -15, para, "OpenWildCardDialog");
            entry["EndTime"] = call.Now + Rules(call).WildDays * TimeMark.Day;
            ServerEvents.Add(call, $"album-wild-{call.NextNumber()}", entry);
        }
    }

    private Amount ExchangeWild(Call call)
    {
        var state = Playing(call);
        var wild = DictionaryUtil.GetDictionaryValue(ServerEvents.Find(call, call.Text("EventID")), "Para");
        var kind = DictionaryUtil.GetDictStringByKey(wild, "cardType");
        var wanted = DictionaryUtil.GetListValue(call.Body, "newCardList")
            ?? [DictionaryUtil.GetObject(call.Body, "newCard")];
        var cards = wanted.ConvertAll(entry => CardOf(state, entry, "cardIndex"));
        var left = DictionaryUtil.GetIntByKey(wild, "cardCount") - cards.Count;
        if (cards.Count == 0 || left < 0 || !cards.TrueForAll(Fits))
            throw new Refusal("The wild card doesn't give this");
        foreach (var pack in cards.Chunk(5)) Deliver(call, state, [.. pack], "Wild_Card");
        GiveWild(call, kind, left);
        return Amount.Nothing;

        bool Fits(int card) => kind is AnyCard or "SuperWildCard"
            || TypeOf(card) == kind switch { "GoldWildCard" => Gold, "LuckyWildCard" => Ace, _ => Standard };
    }
}
