/*
 * Keeps a player's points, the club's score and key, the settlement of a season and the rewards
 * that follow. Spins come in through Spun, which earns points by way of Earn and may share a large
 * win; Earn then checks for the key. Rewards wait in two lists of the state: Kept holds those from
 * missions until Release moves them to Owed, and HandOver turns Owed into server events and clears
 * it. The score of mates isn't stored but worked out for a given moment by PointsOf.
 */
using Server.Events.Album;

namespace Server.Events.Clans;

/// <summary>One player's dealings with clubs, for the length of a request: points, seasons and what is owed.</summary>
public sealed partial class ClubLife(Call call, ClanState state, Round season)
{
    private const long Minute = 60_000, Hour = 60 * Minute;
    /// <summary>
    /// These names serve as the client's "Result" and also tell the kinds of owed entries apart.
    /// </summary>
    private const string Chest = "OpenBrixaClanChestAwardDialog", NoKey = "OpenBrixaClanNotCollectKeyDialog",
        GotKey = "OpenBrixaClanCollectKeyDialog", StageDone = "OpenBrixaClanMissionSettlementDialog";

    private readonly ClanRules rules = call.World.Content.Rules<ClanRules>(ClanEvent.Name);
    private readonly Dict config = call.World.Content.Section(ClanEvent.Name);

    public ClanState State => state;
    public bool IsSeasonOwed => state.Owed.Exists(static owed => owed.Action is Chest or NoKey);

    private Club Own => state.Club ?? throw new Refusal("Not in a club");
    private int MostMembers => DictionaryUtil.GetIntByKey(config, "MembersCount");
    private long KeyPoints => (long)DictionaryUtil.GetDoubleByKey(config, "KeyPoint");
    private static AlbumEvent Album => FeatureTable.Get<AlbumEvent>();

    private Rivals Crowd(Club club) => Rivals.Of(call, "club " + club.Id);

    /// <summary>Points of the player's, which count for chest and key.</summary>
    public void Earn(double points)
    {
        // Without a club the points are lost; they aren't saved for a later one.
        if (state.Club is not { } club) return;
        // Rounding to three places keeps tiny floating-point errors from piling up. Scores use
        // only the whole part.
        club.Points = Math.Round(club.Points + points, 3);
        CheckKey(club);
        call.Reply[ClanEvent.Name] = Json.Write(Standing());
    }

    internal void Spun(Spin spin)
    {
        if (state.Club is not { } club) return;
        // A spin without cost earns 0 but still goes through Earn, since the mates' points may
        // have reached the key meanwhile.
        Earn(spin.Cost > 0 ? rules.SpinPoints * Bets.Weight(call, spin.Cost) : 0);
        Share(spin);
    }

    /// <summary>A win that is large enough brings the mates a gift.</summary>
    internal void Share(Spin spin)
    {
        if (state.Club is not { } club) return;
        // The test for a bet comes first, as the next one divides by it. A win of 5000 on a bet of
        // 100 is 50 times the bet.
        if (spin.Bet <= 0 || spin.Win / spin.Bet < rules.SuperWin) return;
        Expect(club, Post(club, MsgTypeEnum.Jackpot, Message.Player, call.Now, SharedWin(spin.Machine)), 1, 4);
        Post(club, MsgTypeEnum.Notice_Jackpot, Message.Player, call.Now);
    }

    /// <summary>A mate's points in the club's season. Those from before joining don't count.</summary>
    private long PointsOf(Club club, Mate mate, long time)
    {
        var (crowd, round) = (Crowd(club), new Round(0, club.SeasonStart, club.SeasonEnd));
        // A chance of 0.5 gives exactly rules.Best. The season's first day goes into the draw, so
        // a mate's best can differ between seasons.
        var best = rules.Best * (0.75 + 0.5 * crowd.Chance(mate.Rival, (int)(club.SeasonStart / TimeMark.Day)));
        // Multiplying by 7 spreads neighbours: rivals 0, 1, 2 get places 0, 7, 14. As 7 and 30
        // share no factor, places repeat only after thirty rivals.
        long At(long moment) => crowd.Score(mate.Rival * 7 % 30, 30, best, round, moment);
        // With 900 now and 300 at joining, 600 count. A mate who was there from the start has
        // nothing taken off, and the result can't fall below 0.
        return Math.Max(0, At(time) - (mate.Joined > round.Start ? At(mate.Joined) : 0));
    }

    private long ScoreOf(Club club, long time) =>
        club.Banked + (long)club.Points + club.Mates.Sum(mate => PointsOf(club, mate, time));

    private void CheckKey(Club club)
    {
        // HasKey makes sure the key is owed only once in this club record. A player with less than
        // one point gets none, however much the mates have.
        if (club.HasKey || club.Points < 1 || ScoreOf(club, call.Now) < KeyPoints) return;
        club.HasKey = true;
        Owe(GotKey, [], new() { ["seasonTime"] = club.SeasonEnd });
    }

    /// <summary>With the key the player's chest opens; without it the points are changed into coins.</summary>
    private void EndSeason(Club club)
    {
        // Scored at the season's end, not now, so a late settlement adds nothing for the time
        // between.
        var (own, all) = ((long)club.Points, ScoreOf(club, club.SeasonEnd));
        var steps = DictionaryUtil.GetListValue(config, "ChestPoint")!;
        // With steps 0, 100 and 500, 250 points pass two, which gives level 1. Points below the
        // first step still give level 0. ChestAward needs an entry for each level.
        var level = Math.Max(0, steps.Count(points => Utilities.CastValueLong(points) <= own) - 1);
        var para = new Dict { ["ChestLevel"] = (long)level, ["Score"] = own, ["groupScore"] = all };
        // The key's message belongs to the season that is over, so one not yet handed out is
        // dropped.
        state.Owed.RemoveAll(static owed => owed.Action == GotKey);
        var (action, prize) = all >= KeyPoints
            ? (Chest, (List<object?>)DictionaryUtil.GetListValue(config, "ChestAward")![level]!)
            : (NoKey, [Awards.Of("HCoins", own * rules.PointWorth)]);
        // Who has no points gets no settlement, but mission rewards are still released below.
        if (own > 0) Owe(action, prize, para);
        Release();
    }

    private void Owe(string action, List<object?> reward, Dict para) =>
        state.Owed.Add(new Owed { Action = action, Reward = reward, Para = para });

    /// <summary>Puts what is owed into a reply that the client reads. A reward stays until it is claimed.</summary>
    internal void HandOver(bool atOnce = false)
    {
        // If the album has no round, the comparison with null is false and the cards count as
        // current.
        var isLate = state.CardsAt < Album.RoundAt(call)?.Start;
        foreach (var card in state.Cards)
        {
            // What fills no group of the last album is a gift for the new one.
            if (isLate && Album.FillLast(call, card)) continue;
            // A card's number holds group and place: with groups of 10, card 23 is place 3 in
            // group 2.
            Album.GiveCard(call, card / AlbumRules.GroupSize, card % AlbumRules.GroupSize, "Clan_Gift");
        }
        foreach (var owed in state.Owed)
        {
            var entry = new Dict
            {
                ["Result"] = owed.Action, ["TriggerPoint"] = "EnterApp,BackLobby",
                ["Priority"] = owed.Action is GotKey or Chest or NoKey ? 2L : 1L,
            };
            // Who leaves the club leaves its key.
            if (owed.Action == GotKey) (entry["Para"], entry["EndTime"], entry["ConditionUnit"]) =
                (owed.Para, owed.Para["seasonTime"], new Dict { [ClanEvent.Name] = state.Club?.Id });
            else
            {
                // Coins from the different awards become one sum, put first; awards worth no coins
                // follow unchanged.
                var coins = Awards.Coins(call, owed.Reward);
                var claim = new Dict(owed.Para)
                {
                    ["AddCoinType"] = owed.Action == StageDone ? "BrixaClanMission" : "BrixaClan",
                    ["Reward"] = Shape.Write(owed.Reward.Where(award => Awards.Coins(call, [award]) == 0)
                        .Prepend(Awards.Of("Coins", coins))),
                };
                entry["Para"] = new Dict { ["ButtonAction"] = new Dict { ["Type"] = "AddRewards", ["Para"] = claim } };
                entry["TriggerPoint"] += ",EnterClub";
                entry["EndTime"] = call.Now + 60 * TimeMark.Day;
            }
            ServerEvents.Add(call, $"club-{call.NextNumber()}", entry);
            // The copy has its own trigger, so the entry added above stays as it is for a later
            // visit.
            if (atOnce && owed.Action is Chest or NoKey)
                ServerEvents.Tell(call, new Dict(entry) { ["TriggerPoint"] = "AtOnce" });
        }
        // Cleared only after both loops; whatever stayed would be handed over again next time.
        state.Cards.Clear();
        state.Owed.Clear();
    }

    /// <summary>Takes the price of founding, or gives it back if no club has come of it.</summary>
    internal Amount Deposit()
    {
        if (call.Number("gems") > 0) return new Amount(0, TakeDeposit());
        // What is already deposited counts: with a price of 500 and 500 paid, nothing more is due,
        // so repeating the request doesn't charge twice.
        var due = DictionaryUtil.GetLongByKey(config, "CreateGems") - state.Deposit;
        if (due > call.Player.Gems) throw new Refusal("Not enough gems");
        state.Deposit += due;
        // The player's gems aren't changed here; the returned amount carries the change.
        return new Amount(0, -due);
    }

    /// <summary>
    /// Empties the deposit as it reads it, so a second call returns 0.
    /// </summary>
    internal long TakeDeposit()
    {
        (var gems, state.Deposit) = (state.Deposit, 0);
        return gems;
    }
}
