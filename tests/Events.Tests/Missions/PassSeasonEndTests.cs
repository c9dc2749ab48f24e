/*
 * Lets a pass season run out at awkward moments: with an order under way, an offer on screen or a
 * reward uncollected. InTheLastMinute prepares most of the tests: it writes the pass state on the
 * server, restarts the game shortly before the end and hands over with the pass panel open. The
 * test then skips the clock past the end and checks what is paid, closed or refused. Changes made
 * to the server's state after that need another restart and the panel opened again.
 */
using Events.Missions.Pass;
using Events.Tests.Sales;
using Game.Core;
using Game.Data;
using Server.Events.Missions;
using Server.Features;

namespace Events.Tests.Missions;

/// <summary>The pass's season ends while one of its dialogs is open.</summary>
public sealed class PassSeasonEndTests
{
    /// <summary>
    /// Looks the manager up at each use, so that no test holds on to an instance from before a
    /// restart.
    /// </summary>
    static MissionPassManager Pass => MissionPassManager.Instance;

    /// <summary>The whole gold lane, or the levels 34 to 50; both lie in the hundreds of millions.</summary>
    [Theory]
    [InlineData("BtnUnlockMissionPass", "ItemPanel1", false, 50, 266_000_000)]
    [InlineData("BtnLevel", "ItemPanel3", true, 33, 242_820_000)]
    public void An_order_that_is_booked_after_it_brings_what_it_was_sold_with(string door, string item, bool bought,
        int level, long coins) => InTheLastMinute(level, bought, game =>
    {
        game.Click(door);
        game.Click(item + "/BtnBuy");
        game.Find("LocalStoreDialog");
        // The helper leaves 0.001 days, which is 86.4 seconds, so two minutes lead past the end
        // while the store dialog is open.
        game.Stage.Clock.Skip(TimeSpan.FromMinutes(2));
        game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Wait(5);
        game.CloseDialogs();
        // Read after the order is through and before the restart, so the difference is what the
        // season's end dialog pays.
        var before = game.Booked().Coins;
        game.Restart();
        game.Accept("MissionPassSeasonEndDialog");
        Assert.Equal(before + coins, game.Booked().Coins);
    });

    /// <summary>Both are delivered in the next season. The gold lane then also has the levels 34 to 43.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gold_and_levels_that_are_ordered_together_bring_as_much_as_in_turn(bool levelsFirst)
    {
        // Compares the rewards as JSON text, so types and amounts must both agree.
        Assert.Equal(Won(late: false), Won(late: true));

        string Won(bool late)
        {
            var won = "";
            InTheLastMinute(33, bought: false, game =>
            {
                game.Click("BtnUnlockMissionPass");
                // The order is only held here. Deliver takes it further down, in the sequence that
                // levelsFirst chooses.
                var gold = LateStore.Hold(game, "ItemPanel1/BtnBuy");
                game.CloseDialogs();
                game.OpenTab("MissionPass");
                game.Click("BtnLevel");
                var levels = LateStore.Hold(game, "ItemPanel2/BtnBuy");
                // One day passes in either case. It lies before the deliveries when they are late
                // and after them otherwise, so this is the only difference in sequence.
                if (late) game.Restart(days: 1);
                foreach (var order in levelsFirst ? new[] { levels, gold } : [gold, levels])
                    LateStore.Deliver(game, order);
                if (!late) game.Restart(days: 1);
                // Adds up the rewards of the season end entries in the player's events. Sorting by
                // type keeps the order in which they were added out of the text. The result leaves
                // the closure through won.
                game.Server.Setup.Change(game.Uid, call => won = Json.Write(Server.Live.Rewards.Summed(
                    call.Player.Part("events").Values.OfType<Dict>()
                        .Where(static entry => Equals(entry["Result"], "OpenMissionPassSeasonEnd"))
                        .SelectMany(static entry => DictionaryUtil.GetListValue(entry, "Para", "reward")!)
                        .OrderBy(static award => DictionaryUtil.GetDictStringByKey(award as Dict, "Type")))));
            }, days: late ? 0.001 : 0.01);
            // Orders in time get 0.01 days, or 864 seconds, because two purchases must fit in
            // before the end; late ones get 86.4 seconds.
            return won;
        }
    }

    /// <summary>
    /// At level 0 the helper's Paid list is empty and the purchase lasts into the next season. At
    /// level 1 it holds index 0, so the purchase is used up.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_gold_pass_that_has_opened_nothing_is_for_the_next_season(int level, bool stays) =>
        InTheLastMinute(level, bought: true, game =>
        {
            game.Restart(days: 1);
            Assert.Equal(stays, Pass.IsBuyUnlock());
        });

    /// <summary>The clock of such a level starts anew when the last one was missed.</summary>
    [Fact]
    public void A_level_with_a_time_limit_isnt_promised_longer_than_the_season() => InTheLastMinute(10, bought: false,
        static game =>
        {
            Assert.True(game.Shows("BtnJumpNowLimitLv"));
            // Equality shows that the limit is cut to the season's end and not merely close to it.
            Assert.Equal(Pass.EndDateTime, Pass.TimeLimitDateTime);
        });

    [Fact]
    public void The_next_one_is_there_when_the_pass_opens_after_its_deadline() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["MissionPass"] }, static game =>
        {
            game.CloseDialogs();
            // Both are taken before the clock moves: the level to be missed, and how long its
            // limit still runs. The skip goes one minute beyond that.
            var (missed, time) = (Pass.mPlayerMissionChallengeLv.limitLv, Pass.TimeLimitDateTime - ServerTime.Now);
            game.Stage.Clock.Skip(time + TimeSpan.FromMinutes(1));
            game.OpenTab("MissionPass");
            game.Until(() => Pass.mPlayerMissionChallengeLv.limitLv > missed);
            Assert.True(game.Shows("BtnJumpNowLimitLv"));
        });

    [Theory]
    [InlineData("BtnUnlockMissionPass", "MissionPassBuy4EndDialog")]
    [InlineData("BtnLevel", "MissionPassBuy1EndDialog")]
    public void Offers_go_with_it(string door, string dialog) => InTheLastMinute(33, bought: false, game =>
    {
        game.Click(door);
        game.Meet(dialog);
        game.Skip(TimeSpan.FromMinutes(2));
        // Within gives the dialog three seconds to go and returns whether it did, so it needn't
        // vanish in the very next frame.
        Assert.True(game.Within(3, () => !game.Shows(dialog)));
    });

    [Fact]
    public void A_gold_reward_that_is_still_open_is_told_that_time_is_up() => InTheLastMinute(1, bought: true, game =>
    {
        // The helper has marked the gold reward of level 1 as collected. Clearing Paid opens it
        // again, while Free still holds its entry.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MissionPass>().StateOf(call)!.Paid.Clear());
        game.Restart();
        game.CloseDialogs();
        game.OpenTab("MissionPass");
        game.Click(game.Find("MissionPassPanel/List").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("Paid")!);
        game.Meet("MissionPassCollectBuyRewardDialog");
        game.Skip(TimeSpan.FromMinutes(2));
        game.Click("MissionPassCollectBuyRewardDialog/ContentPanel/BtnAccept");
        game.Meet("TimeIsUpDialog");
    });

    [Fact]
    public void Nobody_buys_the_next_pass_for_old_rewards() => InTheLastMinute(3, bought: false, static game =>
    {
        // Makes the free rewards of the three levels collectable again. Collecting them brings up
        // the dialog whose unlock button is tried after the end.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<MissionPass>().StateOf(call)!.Free.Clear());
        game.Restart();
        game.CloseDialogs();
        game.OpenTab("MissionPass");
        game.Click("BtnCollectAll");
        game.Meet<MissionPassCollectRewardDialog>();
        game.Skip(TimeSpan.FromMinutes(2));
        game.Click("ContentPanel/BtnUnlock");
        game.Meet("TimeIsUpDialog");
    });

    /// <summary>With all rewards of the reached levels collected.</summary>
    static void InTheLastMinute(int level, bool bought, Action<PlayedGame> play, double days = 0.001) => PlayedGame.Run(
        Seat.Seasoned with { Level = 85, Events = ["DailyMission", "MissionPass"] }, game =>
        {
            // Level 3, for example, gives three Hourly entries and the collected indexes 0, 1 and
            // 2. At level 0 all lists are empty.
            game.Server.Setup.Change(game.Uid, call =>
            {
                var state = FeatureTable.Get<MissionPass>().StateOf(call)!;
                (state.Bought, state.Level) = (bought, level);
                state.Hourly = [.. Enumerable.Repeat(760_000L, level)];
                state.Free = [.. Enumerable.Range(0, level)];
                // The spread makes a list of its own, so a test can clear Paid and leave Free as
                // it is.
                if (bought) state.Paid = [.. state.Free];
            });
            Pass.IsGuideEnd = true;
            // Jumps over the time that is left except for the given days, so the season ends that
            // long after the restart.
            game.Restart(days: (Pass.EndDateTime - ServerTime.Now).TotalDays - days);
            game.CloseDialogs();
            game.OpenTab("MissionPass");
            play(game);
        });
}
