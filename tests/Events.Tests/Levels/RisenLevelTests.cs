/*
 * Raises the player's level in a running game and checks that prizes, bets, buttons and gifts go
 * by the new level without a restart. Most tests let Rise bring him up, read what the game shows,
 * and then compare it with the same value after a restart or with the server's own figures. The
 * others set the experience themselves, to watch the very spin that brings several levels.
 */
using Events.Missions.Diamonds;
using Events.TopWinner;
using Game.Account;
using Game.Data;
using Game.Shop.Vip;
using Game.Slots.Data;
using Game.Slots.Panels;
using Server.Events.TopWinner;
using Server.Features;

namespace Events.Tests.Levels;

/// <summary>The player has risen since the game began: what was worked out at his old level follows him.</summary>
public sealed class RisenLevelTests
{
    /// <summary>
    /// Replaces the experience with the sum of the coming levels less 1, so the next bet tips it
    /// over. From level 30 with 2 levels that is Exp(30) + Exp(31) - 1. The final check demands
    /// exactly that many levels, so the two spins mustn't earn one more.
    /// </summary>
    static void Rise(PlayedGame game, int levels)
    {
        game.Server.Setup.Change(game.Uid, call => call.Player.Exp = Enumerable.Range(call.Player.Level, levels)
            .Sum(call.World.Levels.Exp) - 1);
        var level = UserProfile.Instance.lv;
        game.Spin(2);
        Assert.Equal(level + levels, UserProfile.Instance.lv);
    }

    /// <summary>From 8 to 12, past the tenth. A blast raises its coins more than the others': no factor fits.</summary>
    [Theory]
    [InlineData("LevelUpDialog")]
    [InlineData("LevelUpBlastDialog", "LevelBlast")]
    public void A_fifth_level_among_many_is_celebrated(string dialog, params string[] boosters) => PlayedGame.Run(
        Seat.Newcomer with { Level = 8 }, game =>
        {
            // Given before the restart, so that the game starts with them; without boosters the
            // loop does nothing.
            foreach (var booster in boosters) game.Server.Setup.Give(game.Uid, booster, 60);
            game.Restart();
            game.Enter();
            // Range(8, 4) covers levels 8 to 11, so a single spin leads from 8 to 12, past the
            // tenth level.
            game.Server.Setup.Change(game.Uid, static call =>
                call.Player.Exp = Enumerable.Range(8, 4).Sum(call.World.Levels.Exp) - 1);
            game.StartSpin();
            game.Meet(dialog);
            Assert.Equal("12", game.Text("LevelText"));
            Assert.False(game.Shows("LevelBlastPanel"));
        });

    /// <summary>These pay by the level at which the prize is won.</summary>
    [Theory]
    [InlineData("PickCard", "PickGameButton", "PickGamePanelDialog/ContentPanel/Coins")]
    [InlineData("LuckyVault", "LuckyVaultGameButton", "LuckyVaultGamePanelDialog/ContentPanel/Gold/Prize")]
    public void Prizes_follow_the_level(string running, string button, string prize) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [running] }, game =>
        {
            game.Enter();
            Rise(game, 1);
            game.GoToLobby();
            game.Click(button);
            // Read before the restart. The new start works everything out from the present level,
            // so its number is the measure for this one.
            var shown = game.Number(prize);
            game.Restart();
            game.CloseDialogs();
            game.Click(button);
            Assert.Equal(game.Number(prize), shown);
        });

    /// <summary>A first evening: the bets have risen with the level, up to the one that opens the mine.</summary>
    [Fact]
    public void The_diamond_mine_opens_with_coins_for_the_present_bets() => PlayedGame.Run(
        Seat.Newcomer with { Coins = 5_000_000_000, Events = ["DiamondChallenge"] }, static game =>
        {
            game.Enter();
            Rise(game, 16);
            BetConfig.GetInstance().MaximumBetting();
            // These spins at the raised bet give the game a history of present bets before the
            // mine opens.
            game.Spin(20);
            Rise(game, 1);
            game.GoToLobby();
            var shown = Coins();
            game.Restart();
            // A tenth either way is allowed: 1,000,000 coins shown before the restart may be
            // 900,000 to 1,100,000 after it.
            Assert.InRange(Coins(), 0.9 * shown, 1.1 * shown);

            static long Coins() => MissionDiamondChallengeManager.Instance.mMissionChallengeRewardNodeList[0]
                .Awards()[0].GetCountInLongType();
        });

    /// <summary>The last milestone is celebrated on the way home.</summary>
    [Fact]
    public void A_finished_growth_path_has_no_button_in_the_next_machine() => PlayedGame.Run(
        Seat.Seasoned with { Level = 99, Events = ["GrowthTask"] }, static game =>
        {
            game.Enter();
            game.Wait(10);
            game.CloseDialogs();
            Assert.True(game.Shows("SlotGrowthTaskBtn"));
            // From 99 this reaches level 100, which finishes the path.
            Rise(game, 1);
            game.GoToLobby();
            // The dialog has already come and gone on the way to the lobby, so the record of met
            // dialogs is asked.
            Assert.Contains("GrowthTaskFinalAwardDialog", game.Met);
            // Another machine is entered, as the button must be missing there from the start.
            game.Enter("SugarVolcano");
            Assert.False(game.Shows("SlotGrowthTaskBtn"));
        });

    /// <summary>He joins the competition by choosing a route, and meets rivals and prizes of his present level.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Top_winner_is_joined_at_the_present_level(bool restarts) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["TopWinner"] }, game =>
        {
            game.Enter();
            Rise(game, 90);
            game.GoToLobby();
            // The result must be the same whether the game still runs from level 30 or has begun
            // anew at 120.
            if (restarts)
            {
                game.Restart();
                game.CloseDialogs();
            }
            game.Click("TopWinnerButton");
            game.Meet<TopWinnerChoiceUIDialog>();
            var (all, usual) = (0L, 0L);
            // Taken from the server before joining: the hard route's full reward is 30 times the
            // level's coin amount, and the usual bet is compared with the one stored on joining.
            game.Server.Setup.Change(game.Uid, call => (all, usual)
                = (30 * call.World.Levels.Amount(call.Player.Level, "hcoin"), Server.Economy.Bets.Usual(call)));
            Assert.Equal("Reward:" + Utilities.AbbreviateNumber(all), game.Text("Hard/reward"));
            var pool = TopWinnerData.Instance.topWinnerCoins;
            game.Click("Hard/Btn");
            game.Meet<TopWinnerRankUIDialog>();
            // The pool shown before joining may be up to a tenth lower than the real one but not
            // higher: for 1,000 coins, 900 to 1,000.
            Assert.InRange(pool, 0.9 * TopWinnerData.Instance.topWinnerCoins, TopWinnerData.Instance.topWinnerCoins);
            var joined = (Level: 0, Usual: 0L);
            game.Server.Setup.Change(game.Uid, call =>
            {
                var state = FeatureTable.Get<TopWinnerEvent>().StateOf(call)!;
                joined = (state.Level, state.Usual);
            });
            // 30 + 90 levels make 120: the contest must have stored the level at joining, not the
            // one at the game's start.
            Assert.Equal((120, usual), joined);
        });

    /// <summary>A new VIP level is greeted with them, and the next day's letter brings the daily one.</summary>
    [Fact]
    public void Gifts_of_the_vip_levels_follow_the_level() => PlayedGame.Run(Seat.Seasoned with { Level = 30 },
        static game =>
        {
            game.Enter();
            Rise(game, 90);
            var told = Gifts();
            game.Restart();
            // The restart works the gifts out afresh, so equal values show that the running game
            // had followed the level.
            Assert.Equal(Gifts(), told);

            static (float, long) Gifts() =>
                (VipConfig.GetInstance().GetCurrentDailyGift(), VipConfig.GetInstance().GetCurrentCoinGift());
        });

    /// <summary>An Ultra Bet of a very rich player can do that.</summary>
    [Fact]
    public void A_spin_that_brings_several_levels_tells_the_points_of_all_and_their_higher_bet() => PlayedGame.Run(
        Seat.Seasoned with { Level = 66 }, static game =>
        {
            game.Enter();
            // Levels 66, 67 and 68 are filled but for one point, so one spin leads to 69.
            game.Server.Setup.Change(game.Uid, static call =>
                call.Player.Exp = Enumerable.Range(66, 3).Sum(call.World.Levels.Exp) - 1);
            // The points are noted before the spin, so that the difference at the end covers all
            // three levels.
            var (points, told) = (UserProfile.Instance.vipPoint, "");
            game.StartSpin();
            var higher = false;
            // The callback watches while the spin runs. It returns false so that the spin plays to
            // its end, and keeps what it saw, as the panel and the text may be gone by then.
            game.FinishSpin(() =>
            {
                higher |= game.Stage.Root.GetAllBelow<BetUpdate>()[0].open;
                if (game.Shows("TopBar/LevelUp/Vip/Text")) told = game.Text("TopBar/LevelUp/Vip/Text");
                return false;
            });
            game.Settle();
            Assert.Equal(69, UserProfile.Instance.lv);
            // One message has to tell the sum: if the points go from 100 to 130, it reads "+30".
            Assert.Equal($"+{UserProfile.Instance.vipPoint - points}", told);
            Assert.True(higher);
        });
}
