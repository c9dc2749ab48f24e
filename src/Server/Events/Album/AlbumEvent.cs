/*
 * Runs a card collection as a seasonal live event. The state holds a copy count for every card,
 * numbered group by group, and the rules give each number its type, stars and worth. Section
 * describes the whole album to the client, Stock just the holdings. OfferPrizes stores a full
 * group's prize as a server event, which PayPrize pays when the client names it. When a round
 * ends, OnRoundEnded leaves stars and lucky spins in the player's state, where the next Begin
 * picks them up.
 */
using System.Runtime.CompilerServices;
using static Server.Events.Album.AlbumRules;

namespace Server.Events.Album;

/// <summary>The card album: its seasons, what the client is told of it, and the prizes of full groups.</summary>
public sealed partial class AlbumEvent : LiveEvent<AlbumRules, AlbumState>
{
    /// <summary>
    /// OnRoundEnded leaves its values for Begin under Carried. PayPrize and OnNewDay know their
    /// events by the Prize prefix, so changing it would leave prizes that players already have
    /// stored unpaid.
    /// </summary>
    private const string Carried = "albumCarried", Switch = "album-season", Prize = "album-prize-";
    private const int ReelSymbols = 5;

    private AlbumEvent() : base("BrixaCardGame")
    {
        // Five kinds to a family: NormalCardPack, then NormalCardPack2 to NormalCardPack5. Each
        // handler captures its own kind, as a foreach variable is new on every pass.
        foreach (var family in new[] { "NormalCardPack", "GoldCardPack", "LuckyCardPack" })
            foreach (var kind in new[] { "", "2", "3", "4", "5" }.Select(stars => family + stars))
                Award(kind, (call, state, count) => GivePacks(call, state, kind, count, SourceOf(call, state)));
        foreach (var kind in Puzzles.WildCards.Append(AnyCard))
            Award(kind, (call, _, count) => GiveWild(call, kind, count));
    }

    /// <summary>After the clubs, whose members' cards come with the sign-up: the stock that it tells has them.</summary>
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new AlbumEvent(), order: 1);

    public override void OnAdded()
    {
        base.OnAdded();
        FeatureTable.Add(new NewMarks(this));
        Reasons.Set("OneBrixaCardGroupWin", PayPrize);
        Reasons.Set("AllBrixaCardGroupWin", PayPrize);
        Reasons.Set("SeasonSwitch", static _ => Amount.Nothing);
        Reasons.Set("brixaCardWild", ExchangeWild);
        Reasons.Set("brixaCardWheel", TurnWheel);
        Reasons.Set("brixaCardLuckSpin", PlayLuckySpins);
        Routes.Add("luckySpinNum", call => call.Reply[Key] = News(call, Playing(call)));
    }

    protected override void Check(AlbumRules rules, Dict section)
    {
        // Stars, shares and prizes are looked up by group number, so lists of unequal length would
        // fail in the middle of a request. Stars has nine entries for ten cards because StarsOf
        // takes the tenth card's from LuckyStars.
        var groups = rules.GroupPrizes.Count;
        if (rules.Seasons.Count == 0 || rules.LuckyStars.Count != groups || rules.RareShares.Count != groups
            || rules.Stars.Count != GroupSize - 1)
            throw new InvalidDataException("Seasons, stars and prizes don't fit together.");
        if (rules.Symbols.Count != ReelSymbols)
            throw new InvalidDataException($"The lucky spin's reels have {ReelSymbols} symbols.");
        foreach (var season in rules.Seasons)
            if (season.Groups.Count != groups || season.Groups.Any(static g => g.Cards.Split(", ").Length != GroupSize))
                throw new InvalidDataException($"{season.Name} needs {groups} groups of {GroupSize} cards.");
    }

    protected override void Begin(Call call, AlbumState state)
    {
        // One zero for each card, so 12 groups make 120 entries. IsFull and Held read ten entries
        // at a time and need the full length from the start.
        state.Counts = [.. new int[Rules(call).CardCount]];
        // Remove hands over the values and deletes them in one step, so they enter one season
        // only.
        if (call.Player.State.Remove(Carried, out var carried))
        {
            state.BankedStars = DictionaryUtil.GetIntByKey(carried as Dict, "HistoryBrixaCardStar");
            state.LuckySpins = DictionaryUtil.GetIntByKey(carried as Dict, "LuckySpinNum");
        }
        foreach (var award in Rules(call).Welcome.OfType<Dict>())
            GivePacks(call, state, DictionaryUtil.GetDictStringByKey(award, "Type"), 1, Welcome);
    }

    protected override bool KeepsLast => true;

    /// <summary>
    /// The first copy of a card is left out and each further one counts its worth. Three copies of
    /// a standard card with 4 stars add 2 * 4 = 8, two of an Ace with 5 stars add 1 * 10. Math.Max
    /// keeps a card with no copies from counting as -1.
    /// </summary>
    private int StarsCarried(Call call, AlbumState state) => state.BankedStars
        + state.Counts.Select((count, card) => Math.Max(0, count - 1) * Rules(call).WorthOf(card)).Sum();

    /// <summary>Spare cards become stars, and go into the next season with the lucky spins.</summary>
    protected override void OnRoundEnded(Call call, AlbumState state, Round round)
    {
        var carried = new Dict
        {
            ["HistoryBrixaCardStar"] = (long)StarsCarried(call, state),
            ["LuckySpinNum"] = (long)state.LuckySpins,
        };
        call.Player.State[Carried] = carried;
        // The entry gets a copy of the dictionary, so that SeasonSwitch is told to the client
        // without entering the values that Begin will read.
        ServerEvents.Add(call, Switch,
            Entry("BrixaCardSeasonSwitch", 0, new(carried) { ["SeasonSwitch"] = true }));
    }

    /// <summary>
    /// Section needs a zero for every card even when nothing is held: on an empty list Contains(0)
    /// is false, which would report the album as complete, and IsFull's search would go out of
    /// range.
    /// </summary>
    protected override Dict Locked(Call call) => Section(call, new() { Counts = [.. new int[Rules(call).CardCount]] });

    protected override Dict News(Call call, AlbumState state) => new() { ["Stock"] = Stock(call, state) };

    protected override Dict Section(Call call, AlbumState state)
    {
        var (rules, round) = (Rules(call), RoundAt(call)!.Value);
        var info = new Dict
        {
            ["reciveReward"] = !state.Counts.Contains(0),
            ["coinsMultipler"] = rules.AlbumPrize,
            ["cardGroupList"] = rules.SeasonOf(round).Groups
                .Select((group, i) => Describe(rules, group, i, rules.GroupPrizes[i])),
            ["myCardGroupDict"] = Enumerable.Range(0, rules.GroupPrizes.Count)
                .ToDictionary(i => $"{i}", i => Held(state, i)),
            ["brixaCardHistoryList"] = state.History.Select(Describe),
            ["LuckyCardChallenge"] = rules.Challenge,
            ["cardSources"] = Enumerable.Range(0, rules.CardCount).Chunk(GroupSize)
                .Select(static group => group.Select(Sources)),
            ["LuckySymbols"] = rules.Symbols,
            ["wheelStarList"] = rules.Wheels.Select(static wheel => new Dict
            {
                ["starCount"] = wheel.StarCount, ["forMembers"] = wheel.ForMembers,
                ["wheelData"] = wheel.WheelData, ["reward"] = wheel.Reward,
            }),
            ["BrixaCardPackageDict"] = rules.Packs.ToDictionary(static pack => pack.Key, static pack => new Dict
            {
                ["CountDisplay"] = pack.Value.Cards, ["MaxStarsDisplay"] = pack.Value.Stars,
                ["MaxStarsCountDisplay"] = 1,
            }),
        };
        return new(Config(call))
        {
            ["seasonName"] = SeasonName(call), ["levelInfo"] = Json.Write(Shape.Write(info)),
            ["Stock"] = Stock(call, state),
            ["StartTime"] = round.Start, ["EndTime"] = round.End,
            ["levelLimit"] = (long)call.World.Content.Events[Key].Calendar.Level,
        };
    }

    /// <summary>
    /// All that the player holds, unopened packs included. Of two stocks the higher number is the newer.
    /// </summary>
    private Dict Stock(Call call, AlbumState state) => (Dict)Shape.Write(new Dict
    {
        ["Number"] = call.NextNumber(), ["seasonName"] = SeasonName(call), ["Counts"] = state.Counts,
        ["LuckySpinNum"] = state.LuckySpins, ["CollectedLuckyCard"] = state.LuckyCards,
        ["HistoryBrixaCardStar"] = state.BankedStars, ["dailyWheelNum"] = WheelsLeft(call, state),
    })!;

    private string SeasonName(Call call) => Rules(call).SeasonOf(RoundAt(call)!.Value).Name;

    /// <summary>
    /// Splits at the first blank only, so "p7 Red Fox" gives the picture "p7" and the name "Red
    /// Fox"; an entry without a blank serves as both. The stars need the number within the album,
    /// such as 3 * 10 + 8 = 38 for the ninth card of the fourth group.
    /// </summary>
    private static Dict Describe(AlbumRules rules, Group group, int index, int prize) => new()
    {
        ["index"] = index, ["name"] = group.Name, ["picture"] = group.Picture, ["scene"] = group.Scene,
        ["coinsMultipler"] = prize,
        ["brixaCardList"] = group.Cards.Split(", ").Select(static card => card.Split(' ', 2))
            .Select((card, i) => new Dict
            {
                ["index"] = i, ["picture"] = card[0], ["name"] = card[^1],
                ["level"] = rules.StarsOf(index * GroupSize + i), ["type"] = TypeOf(i),
            }),
    };

    private static Dict Describe(AlbumState.Received entry) =>
        new(Place(entry.Card)) { ["createTime"] = entry.Time, ["source"] = entry.Source };

    /// <summary>Where a card can come from. Only standard cards pass between the members of a clan.</summary>
    private static Dict Sources(int card) =>
        new() { ["Spin"] = true, ["Pack"] = true, ["Wild"] = true, ["Clan"] = TypeOf(card) == Standard };

    /// <summary>
    /// For group 2 this looks through cards 20 to 29 and lists those with at least one copy. The
    /// flag says that the group is full, not that its prize has been collected.
    /// </summary>
    private static Dict Held(AlbumState state, int group) => new()
    {
        ["reciveReward"] = IsFull(state, group),
        ["cardList"] = Enumerable.Range(group * GroupSize, GroupSize).Where(card => state.Counts[card] > 0)
            .Select(card =>
                new Dict(Place(card)) { ["count"] = state.Counts[card], ["isNew"] = state.Unseen.Contains(card) }),
    };

    private static Dict Place(int card) =>
        new() { ["groupIndex"] = (long)(card / GroupSize), ["cardIndex"] = (long)(card % GroupSize) };

    /// <summary>The card that an entry of a request names.</summary>
    private static int CardOf(AlbumState state, object? entry, string key)
    {
        // A missing field becomes -1 and is refused like any number out of range. The index has
        // its own check, because group 0 with index 12 would otherwise name card 12, which belongs
        // to group 1.
        var group = DictionaryUtil.GetIntByKey(entry as Dict, "groupIndex", -1);
        var index = DictionaryUtil.GetIntByKey(entry as Dict, key, -1);
        return index is >= 0 and < GroupSize && group >= 0 && group < state.Counts.Count / GroupSize
            ? group * GroupSize + index
            : throw new Refusal("No such card");
    }

    private static bool IsFull(AlbumState state, int group) =>
        state.Counts.IndexOf(0, group * GroupSize, GroupSize) < 0;

    private static Dict Entry(string point, long priority, Dict para, string action = "OpenBrixaCardDialog") =>
        new() { ["Result"] = action, ["TriggerPoint"] = point, ["Priority"] = priority, ["Para"] = para };

    /// <summary>A group has just become full. Prizes wait to be collected, also beyond the season.</summary>
    /// <param name="season">When it isn't the running one.</param>
    private void OfferPrizes(Call call, AlbumState state, int index, Round? season = null)
    {
        var rules = Rules(call);
        var group = rules.SeasonOf(season ?? RoundAt(call)!.Value).Groups[index];
        Offer("CheckCardGroupReward", -20, rules.GroupPrizes[index], rules.GroupReward, new()
        {
            ["isAll"] = false, ["groupIndex"] = (long)index, ["name"] = group.Name, ["picture"] = group.Picture,
        });
        // Nothing here records that a prize was offered, so the method must be called just once
        // for each group that fills. The last group brings both prizes.
        if (!state.Counts.Contains(0))
            Offer("CheckAllCardGroupReward", -30, rules.AlbumPrize, [], new() { ["isAll"] = true });

        void Offer(string point, long priority, int bonuses, List<object?> more, Dict para)
        {
            // Hourly bonuses are turned into coins now, so the stored prize keeps its amount
            // however long it waits. Prepend builds a new sequence and leaves the shared
            // GroupReward list as it is.
            var coins = Awards.Of("Coins", Awards.Coins(call, [Awards.Of("HCoins", bonuses)]));
            para["reward"] = Shape.Write(more.Prepend(coins));
            ServerEvents.Add(call, Prize + call.NextNumber(), Entry(point, priority, para));
        }
    }

    /// <summary>The request ends the event that it names, so a prize is paid once.</summary>
    private static Amount PayPrize(Call call)
    {
        // The id comes from the request, so the prefix check keeps this handler to album prizes.
        // Awards.Give does the paying, which is why the amount returned is Nothing.
        var id = call.Text("EventID");
        if (id.StartsWith(Prize, StringComparison.Ordinal))
            Awards.Give(call, DictionaryUtil.GetListValue(ServerEvents.Find(call, id), "Para", "reward") ?? []);
        return Amount.Nothing;
    }

    /// <summary>Not everybody takes the way home. From the next day on, a start tells the prizes too.</summary>
    public override void OnNewDay(Call call)
    {
        // This covers the prize for the whole album too, whose own trigger is replaced. Only a
        // value inside each entry changes, so the outer dictionary can be walked meanwhile.
        foreach (var (id, entry) in call.Player.Part("events"))
            if (id.StartsWith(Prize, StringComparison.Ordinal))
                ((Dict)entry!)["TriggerPoint"] = "EnterApp,CheckCardGroupReward";
    }

    /// <summary>The book has shown these cards.</summary>
    private sealed class NewMarks(AlbumEvent album) : Feature("BrixaCardNewReset")
    {
        public override void OnStatus(Call call)
        {
            // Each entry of "data" carries the card's index in its group under "name". Removing a
            // card that isn't marked does nothing.
            if (album.StateOf(call) is not { } state) return;
            foreach (var entry in DictionaryUtil.GetListValue(call.Body, "data") ?? [])
                state.Unseen.Remove(CardOf(state, entry, "name"));
        }
    }
}
