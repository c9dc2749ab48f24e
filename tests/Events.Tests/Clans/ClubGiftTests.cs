/*
 * Checks that club payments neither repeat nor get lost when a player changes clubs, claims
 * quickly or wins outside a plain spin. Each test runs its own game. Ask sends club operations
 * straight to the server and waits for the answer, while Change reads or edits the player's club
 * record there. The tests then compare gems, coins or chat messages with what they noted before.
 */
using Events.Clans;
using Game.Account;
using Game.Data;
using Game.Network;
using Server.Events.Clans;
using Server.Features;

namespace Events.Tests.Clans;

/// <summary>What a club pays comes once for each player, and for every win.</summary>
public sealed class ClubGiftTests
{
    const string GoldenManes = "104729", NightOwls = "112648";

    static void Change(PlayedGame game, Action<ClubLife> change) =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<ClanEvent>().LifeOf(call)!));

    /// <summary>
    /// Returns once an answer has come, whether the server agreed or refused. Tests that repeat a
    /// claim rely on this, as a refusal must not stop them.
    /// </summary>
    static void Ask(PlayedGame game, string operation, Dict body)
    {
        var done = false;
        var request = new BrixaClanRequest(body, operation);
        request.SetRequestCallBack(new RequestCallback((_, _) => done = true));
        request.Send();
        game.Until(() => done);
    }

    /// <summary>Who leaves and joins another club, or the same again, has had the stages that were paid.</summary>
    [Theory]
    [InlineData(GoldenManes)]
    [InlineData(NightOwls)]
    public void A_mission_pays_each_stage_once_though_the_player_changes_clubs(string next) => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, Events = ["Clans", "DailyMission", "MissionPass"] }, game =>
    {
        game.Restart(days: 3.3);
        game.CloseDialogs();
        // Gems are noted after the restart and its dialogs, so nothing paid by those counts
        // towards the result.
        var gems = UserProfile.Instance.gems;
        // With NightOwls the player goes away and comes back; with GoldenManes he enters the same
        // club three times.
        foreach (var club in new[] { GoldenManes, next, GoldenManes })
        {
            Ask(game, "join", new() { ["groupId"] = club });
            Change(game, static life => life.Contribute("DailyMission", 1));
            game.Click("LobbyBrixaClanButton");
            game.Until(() => game.Shows("BrixaClanClubMainDialog"));
            game.Wait(3);
            // Settlements can follow one another, so they are collected until none is shown.
            while (game.Shows("BrixaClanMissionSettlementDialog/ContentPanel/BtnCollect"))
            {
                game.Click("BrixaClanMissionSettlementDialog/ContentPanel/BtnCollect");
                game.Wait(3);
            }
            game.CloseDialogs();
            Ask(game, "quit", []);
        }
        // The two stages bring 10 and 25 gems, 35 over all three visits together. Paying them on
        // each visit would give 105.
        Assert.Equal(gems + 10 + 25, UserProfile.Instance.gems);
    });

    [Fact]
    public void A_mates_gift_is_paid_once_though_the_player_leaves_and_comes_back() => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, Events = ["Clans"] }, game =>
    {
        var taken = new List<int>();
        for (var visit = 0; visit < 3; visit++)
        {
            Ask(game, "join", new() { ["groupId"] = GoldenManes });
            var before = game.Coins;
            var wins = new List<long>();
            // Type 9 marks a shared win, and From -1 marks the player's own, which is left out
            // here. The ids are read on each visit, so gifts that were already taken are asked for
            // again.
            Change(game, life => wins = [.. life.State.Club!.Chat
                .Where(static message => message is { Type: 9, From: not -1 }).Select(static message => message.Id)]);
            foreach (var id in wins) Ask(game, "receiveJackpot", new() { ["messageId"] = id });
            // A gift is a tenth of the timely bonus, so the gain divided by that is the number of
            // gifts paid. The first visit must pay some, or the zeros after it would prove
            // nothing.
            taken.Add((int)((game.Coins - before) / (UserProfile.Instance.timelyBonus / 10)));
            Ask(game, "quit", []);
        }
        Assert.True(taken[0] > 0);
        Assert.Equal((0, 0), (taken[1], taken[2]));
    });

    [Fact]
    public void Gifts_that_are_claimed_one_right_after_the_other_all_come() => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, Events = ["Clans"] }, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        game.Restart(days: 0.5);
        game.CloseDialogs();
        foreach (var door in new[] { "LobbyBrixaClanButton", "BtnChat", "BtnGift" }) game.Click(door);
        game.Find("BtnClaim");
        // The three buttons are gathered before the first click, and no wait stands between the
        // clicks. A claim therefore goes out while earlier ones may still be under way.
        var (coins, claims) = (game.Coins, game.Offered().FindAll(static node => node.Name == "BtnClaim"));
        Assert.Equal(3, claims.Count);
        claims.ForEach(game.Click);
        Assert.Equal(coins + 3 * (UserProfile.Instance.timelyBonus / 10), game.Coins);
    });

    /// <summary>The club's rules: each Super Win brings all mates a gift. One of a bonus game or a jackpot too.</summary>
    [Theory]
    [InlineData("spin")]
    [InlineData("bonusgame")]
    public void A_super_win_is_shared_wherever_it_was_won(string reason) => PlayedGame.Run(
        Seat.Seasoned with { Level = 180, Events = ["Clans"] }, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        game.Enter();
        var before = Own();
        if (reason == "spin") game.SpinFor(60, 400);
        else
        {
            // The bonus game is opened by a spin that wins 0 and leaves one bonus to play. Its win
            // is then booked under its own reason: 100,000,000 on a bet of 1,000,000, a hundred
            // times the bet.
            UserProfile.Instance.IncreaseBalance(0, AddCoinType.spin,
                new() { ["themeName"] = "OrchardRiot", ["bet"] = 1_000_000L, ["moreBonuses"] = 1L });
            game.Settle();
            UserProfile.Instance.IncreaseBalance(100_000_000, AddCoinType.bonusgame,
                new() { ["bet"] = 1_000_000L, ["themeName"] = "OrchardRiot", ["isMegawin"] = true });
            game.Settle();
        }
        // Exactly one more is wanted: none would mean the win was not shared, two that it was
        // announced twice.
        Assert.Equal(before + 1, Own());

        // Counts the player's own shared wins on the server, using Change only to read.
        int Own()
        {
            var wins = 0;
            Change(game, life => wins = life.State.Club!.Chat.Count(static message => message is { Type: 9, From: -1 }));
            return wins;
        }
    });
}
