/*
 * Checks that a rise in VIP level is greeted with one VipLevelUpDialog, whether its points come
 * from a purchase, a task's prize or a landmark, and that gifts and points follow the level. The
 * tests set the player up on the server through Setup.Change, restart so that the game loads the
 * new state, and then count the greeting in game.Met or read the booked values back. Several go on
 * playing or buying after the greeting, since a repeated one would show only then.
 */
using Game.Actions;
using Game.Data;
using Game.Network;
using Game.Shop.Vip;
using Server.Economy;
using Server.Events.Travel;
using Server.Features;

namespace Events.Tests.Sales;

/// <summary>Each new VIP level is greeted once, however its points have come, and keeps its promises.</summary>
public sealed class VipLevelTests
{
    const string Greeting = "VipLevelUpDialog";

    [Fact]
    public void A_level_that_was_bought_before_the_kick_off_is_told_isnt_greeted_again() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 110, ByCalendar = true, Greeted = true,
            Start = new(2030, 12, 31, 12, 0, 0, DateTimeKind.Utc),
            Prepare = Seat.Welcomed,
        }, game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call => VipPoints.Add(call, 2150));
        game.Restart();
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, Seat.FillStart);
        game.Restart(days: 1);
        game.CloseDialogs();
        // The kick-off must not have been told yet, or the loop below would prove nothing. Met is
        // then cleared, so the greetings counted afterwards start with this purchase.
        Assert.DoesNotContain("KickOffVIPPointActivityDialog", game.Met);
        game.Met.Clear();
        game.Buy("Shop_4_99");
        game.CloseDialogs();
        Assert.Single(game.Met, Greeting);
        // The kick-off may need several visits to a machine, six at most. The greeting is counted
        // again after it, as this is the moment when a second one could come.
        for (var visits = 0; visits < 6 && !game.Met.Contains("KickOffVIPPointActivityDialog"); visits++)
        {
            game.Enter();
            game.Spin(3);
            game.GoToLobby();
        }
        Assert.Contains("KickOffVIPPointActivityDialog", game.Met);
        Assert.Single(game.Met, Greeting);
    });

    [Fact]
    public void A_level_that_a_prize_has_brought_is_greeted_once() => PlayedGame.Run(
        Seat.Seasoned with { Level = 110, Events = ["GrowthTask"] }, static game =>
    {
        // These 600 points leave him below the first level; the prize that the task's button
        // brings lifts him to it.
        game.Server.Setup.Change(game.Uid, static call => VipPoints.Add(call, 600));
        game.Restart();
        game.Enter();
        game.Click("SlotGrowthTaskBtn");
        game.CloseDialogs();
        Assert.Equal(1, game.Server.Setup.Read(game.Uid).GrantedVipLevel);
        game.GoToLobby();
        // The purchase gives a second chance to greet, so the count at the end catches a greeting
        // that is missing as well as one that is repeated.
        game.Buy("Shop_1_99");
        game.CloseDialogs();
        Assert.Single(game.Met, Greeting);
    });

    /// <param name="greeted">The game dies over the greeting, else over the thanks that come before it.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_level_that_was_bought_is_greeted_once_though_the_game_dies(bool greeted, bool inMachine) =>
        PlayedGame.Run(Seat.Seasoned, game =>
    {
        if (inMachine)
        {
            game.Enter();
            game.Spin();
        }
        game.Buy("Shop_99_99");
        game.Meet("PurchaseSuccessDialog");
        // If the greeting was met before the kill, it must not return after the restart; if the
        // game died over the thanks, it must still come then.
        if (greeted) game.Meet(Greeting);
        game.Restart(killed: true);
        game.Wait(3);
        game.CloseDialogs();
        Assert.Single(game.Met, Greeting);
    });

    [Theory]
    [InlineData(30)]
    [InlineData(110)]
    [InlineData(200)]
    public void Gifts_grow_with_the_VIP_level_as_their_letters_and_the_perks_say(int level)
    {
        // Holds the gifts of the run before, so the runs must go in rising order of points. It
        // starts with zeros, so even the run without VIP points has to bring gifts above zero.
        var last = new long[2];
        foreach (var points in new[] { 0, 1000, 5000, 20_000 })
            PlayedGame.Run(Seat.Seasoned with
            {
                Level = level, Greeted = true,
                Prepare = (server, uid) => server.Setup.Change(uid, call =>
                {
                    call.SetGroup("welcome", true);
                    call.Player.Part("friends")["joined"] = true;
                    VipPoints.Add(call, points);
                }),
            }, game =>
            {
                // A day brings the daily letter. The second restart adds 0.02 days, about 29
                // minutes, which is past the friends' 20.
                game.Restart(days: 1);
                // Friends take up to 20 minutes.
                game.Restart(days: 0.02);
                game.CloseDialogs();
                var perks = VipConfig.GetInstance().GetCurrentVipData()!;
                var gifts = new[] { Gift("VipGift"), Gift("gift-") };
                // The order matters: the daily VipGift is held against RewardsInbox, the friends'
                // letter against CoinGift.
                Assert.Equal([perks.RewardsInbox, perks.CoinGift], gifts);
                Assert.All(gifts.Zip(last), pair => Assert.True(pair.First > pair.Second,
                    $"With {points} VIP points it is {pair.First:N0}, and was {pair.Second:N0}"));
                last = gifts;
            });

        // First throws if no letter's id starts this way, so a gift that never came fails the test
        // too.
        static long Gift(string id) => DictionaryUtil.GetLongByKey(EventManager.Instance.GetInboxQmEvent()
            .First(letter => letter.eventID.StartsWith(id, StringComparison.Ordinal)).GetButtonAction()!.para, "Count");
    }

    /// <summary>With level 30 he becomes a Platinum player, whose points count twice.</summary>
    [Fact]
    public void A_new_level_that_lifts_the_VIP_level_brings_the_points_that_it_tells() => PlayedGame.Run(
        Seat.Seasoned with
        {
            Level = 29,
            Prepare = static (server, uid) => server.Setup.Change(uid, static call =>
            {
                // He is one point of experience short of the next level, so a single spin brings
                // it. Its 20 VIP points then make 19,995 + 20 = 20,015.
                VipPoints.Add(call, 19_995);
                call.Player.Exp = call.World.Levels.Exp(29) - 1;
            }),
        }, static game =>
    {
        game.Enter();
        game.StartSpin();
        game.Meet("LevelUpDialog");
        Assert.Equal("20", Game.Lobby.LevelGifts.VipPoints);
        Assert.Equal(20_015, game.Server.Setup.Read(game.Uid).VipPoints);
    });

    [Fact]
    public void A_VIP_level_that_a_landmark_has_brought_is_greeted() => PlayedGame.Run(
        Seat.Seasoned with { Level = 120, Events = ["FantacyTravelGame", "WinnerClub"] }, game =>
    {
        game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Five points short of 1000, so that the landmark's prize brings the level. Level 1
            // and node 5 have to match `nowlevel` and `nownode` in the request below.
            VipPoints.Add(call, 995);
            var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
            (state.Level, state.Node, state.Material) = (1, 5, 1000);
        });
        game.Restart();
        game.CloseDialogs();
        var done = false;
        new ReceiveRewardRequest(new()
        {
            ["receiveType"] = "FantacyTravelGame", ["subType"] = "NodeAward", ["nowlevel"] = 1L, ["nownode"] = 5L,
        }, new RequestCallback((_, _) => done = true)).Send();
        // The reply comes through the callback, so the granted level is read only after it. The
        // greeting may take longer and has a wait of its own.
        game.Until(() => done);
        Assert.Equal(1, game.Server.Setup.Read(game.Uid).GrantedVipLevel);
        game.Until(() => game.Shows(Greeting));
    });
}
