/*
 * Checks how bets move on the ladder from the Bets configuration, how the Ultra Bet follows from
 * the player's coins, what becomes of values kept per bet, and how shared jackpots follow the
 * server's messages. The constructor sets up a ladder of five steps and a player of level 7, so
 * 500 is the highest unlocked step until a test changes the level. Ultra adds an Ultra Bet for a
 * given sum of coins, and Open builds a machine whose kept values are read at the player's current
 * bet. Both work on the fixture's Services, so a test fills the store before it calls Open.
 */
using Game.Core;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;

namespace Game.Tests.Slots;

public class BetTests : SlotFixture
{
    /// <summary>
    /// Makes the nested class known under the prefix, so that the description in Open can name it.
    /// A static constructor runs before the first instance is built, hence before any Open.
    /// </summary>
    static BetTests() => TypeUtil.Register<Metered>(DataSwitch.ClassPrefix);

    public BetTests()
    {
        Configure("""
            'Bets': {
              'Base': [{'bet': 100, 'limitLV': 1}, {'bet': 200, 'limitLV': 1}, {'bet': 500, 'limitLV': 5},
                       {'bet': 1000, 'limitLV': 10}, {'bet': 2000, 'limitLV': 20}],
              'B_Own': [150, 300, 800, 5000]}
            """);
        Services.Player.lv = 7;
    }

    private BetConfig Bets => Services.Bets;
    private SlotPlayer Player => Services.Player;

    /// <summary>
    /// The level bounds the choice: 800 is nearer to 1000, but that step needs level 10, so it
    /// becomes 500. A tie goes down, as 350 is 150 away from both 200 and 500.
    /// </summary>
    [Theory]
    [InlineData(300, 200)]
    [InlineData(450, 500)]
    [InlineData(350, 200)]
    [InlineData(800, 500)]
    [InlineData(50, 100)]
    [InlineData(500, 500)]
    public void A_bet_moves_to_the_nearest_step(long bet, long step)
    {
        Player.currentBetNumber = bet;
        Bets.SetMachineBet("B_Unknown");
        Assert.Equal(step, Player.currentBetNumber);
    }

    /// <summary>
    /// From 500 a step up finds nothing unlocked and the callback stays silent, so top is null.
    /// From 300 it lands on the highest unlocked step and hears true. A bet of 50 counts as the
    /// lowest step: it cannot go down, and up leads to 200, not to 100.
    /// </summary>
    [Theory]
    [InlineData(500, 200, null, 500)]
    [InlineData(300, 200, true, 500)]
    [InlineData(100, 100, false, 200)]
    [InlineData(50, 50, false, 200)]
    public void Steps_lie_between_the_lowest_and_the_unlocked(long bet, long down, bool? top, long up)
    {
        Player.currentBetNumber = bet;
        Assert.Equal((bet != down, down), (Bets.PrevBetting(), Player.currentBetNumber));
        Player.currentBetNumber = bet;
        bool? heard = null;
        Assert.Equal((top != null, up, top), (Bets.NextBetting(t => heard = t), Player.currentBetNumber, heard));
    }

    [Fact]
    public void Ladders_know_their_levels_and_range()
    {
        // Index 2 is the 500 step, and a fifth of it is 100. The normal maximum of 2000 disregards
        // the level.
        Assert.Equal((2, 500, 100, 2000, 100), (Bets.GetMaxIndexForCurrentLevel(), Bets.GetMaxBetForCurrentLevel(),
            Bets.MaxSubBetForCurrentLevel(5), Bets.GetNormalMaxBet(), Bets.GetMinBet()));
        // These levels match the first Base step that is at least as large: 150 goes with 200
        // (level 1), 300 with 500 (5), 800 with 1000 (10). 5000 lies past the end and shares the
        // last level, 20.
        Assert.Equal([1, 5, 10, 20], Bets.betInfos["B_Own"].Select(s => s.limitLV));
        Configure("'Bets': {'maxRange': 2}");
        var ranged = new SlotServices { Config = Services.Config, Player = { lv = 7, currentBetNumber = 100 } };
        using var use = ranged.Use();
        // Level 7 unlocks the indexes 0 to 2; a range of 2 leaves 1 and 2, so the lowest bet on
        // offer is 200.
        Assert.Equal(1, ranged.Bets.GetMiniIndexAtCurretLv());
        // Below the lowest step after a level-up: there is nothing to step down to.
        Assert.Equal((false, 100), (ranged.Bets.PrevBetting(), ranged.Player.currentBetNumber));
    }

    /// <summary>
    /// The bet is about a thousandth of the coins. At four digits it is rounded to steps of 500:
    /// 3456 gives 3500, 3556 also 3500, 3756 gives 4000. With 999 coins nothing is left, and a bet
    /// of 0 means that it is not open.
    /// </summary>
    [Theory]
    [InlineData(3_456_000, 3500)]
    [InlineData(3_756_000, 4000)]
    [InlineData(3_556_000, 3500)]
    [InlineData(7_000, 7)]
    [InlineData(999, 0)]
    [InlineData(19_500, 20)]
    public void The_ultra_bet_is_a_round_share_of_the_coins(long coins, long bet)
    {
        Ultra(coins);
        Assert.Equal(bet, Services.UltraBet.GetUltraBet());
        Assert.Equal(bet > 0, Services.UltraBet.IsOpenUltraBet());
    }

    [Fact]
    public void However_rich_the_player_is_the_server_books_his_ultra_bet()
    {
        // A thousandth of this would be 200,000,000,000; what is expected is the constant
        // BetConfig.Most.
        Ultra(200_000_000_000_000);
        Assert.Equal(BetConfig.Most, Services.UltraBet.ultraBet);
    }

    [Fact]
    public void The_ultra_bet_stands_above_the_ladder()
    {
        Ultra(3_456_000);
        Player.currentBetNumber = 500;
        var top = false;
        // NextBetting answers false here although the bet does change, from 500 to 3500: the Ultra
        // Bet is no step of the ladder. That is also why the index stays at 2 and a step down
        // returns to 500.
        Assert.Equal((false, true, 3500), (Bets.NextBetting(t => top = t), top, Player.currentBetNumber));
        Assert.Equal((true, 2), (Services.UltraBet.CheckSpinIsUseUltraBet(), Bets.GetCurrentBetIndex()));
        Assert.Equal((true, 500), (Bets.PrevBetting(), Player.currentBetNumber));
    }

    /// <summary>
    /// The old Ultra Bet of 1500 lies below the 2000 that level 20 unlocks, so a new one is set. A
    /// player at 500 stays there, one at 1500 moves up with it. With 999,000 coins he drops to the
    /// ladder instead, where 1500 is a tie between 1000 and 2000 and goes down.
    /// </summary>
    [Theory]
    [InlineData(3_456_000, 500, 500)]
    [InlineData(3_456_000, 1500, 20_000)]
    [InlineData(999_000, 1500, 1000)]
    public void When_the_ladder_catches_up_with_the_ultra_bet_only_who_plays_at_it_and_may_keep_it_goes_along(
        long coins, long bet, long then)
    {
        Ultra(coins);
        (Player.lv, Player.currentBetNumber, Services.UltraBet.ultraBet) = (20, bet, 1500);
        Services.UltraBet.SetUltraBet();
        Assert.Equal((20_000, then), (Services.UltraBet.ultraBet, Player.currentBetNumber));
    }

    /// <summary>
    /// With a range of 2 the ladder starts at 200, so the 7 kept for 100 shows up there. A value
    /// that 200 already has, 3, wins over it, and 500 gets nothing.
    /// </summary>
    [Theory]
    [InlineData("{'100': 7}", 7)]
    [InlineData("{'100': 7, '200': 3}", 3)]
    public void What_was_kept_for_a_bet_below_the_ladder_goes_to_its_lowest(string kept, int found)
    {
        Services.Store.SetStringEncrypt("Meter", kept.Replace('\'', '"'));
        Configure("'Bets': {'maxRange': 2}");
        Player.currentBetNumber = 200;
        var machine = Open();
        Assert.Equal(found, machine.Meter.Value);
        Player.currentBetNumber = 500;
        Assert.Equal(0, machine.Meter.Value);
    }

    // The ladder ends at 2000, and the Ultra Bet has been 750, 1500 and 2500 before.
    [Theory]
    [InlineData("{'1500': 7}", "{'1500': 1}", 1000, 7, 1)]
    [InlineData("{'1500': 7, '1000': 0}", "{'1500': 1, '1000': 0}", 1000, 7, 1)]
    [InlineData("{'1500': 7, '1000': 3}", "{'1500': 1}", 500, 7, 1)]
    [InlineData("{'1500': 7}", "{'1500': 1, '1000': 2}", 500, 7, 1)]
    [InlineData("{'1500': 7, '750': 5}", "{}", 500, 5, 0)]
    [InlineData("{'1500': 7}", "{}", 2000, 0, 0)]
    [InlineData("{'2500': 7}", "{}", 2000, 0, 0)]
    [InlineData("{'1600': 7}", "{}", 1000, 0, 0)]
    public void What_was_kept_for_an_ultra_bet_that_has_risen_goes_down_to_the_ladder(string meter, string cards,
        long bet, int metered, int carded)
    {
        Player.lv = 7;
        Ultra(750_000);
        Raise(8, 1500);
        Raise(9, 2500);
        // Makes sure that the three Ultra Bets really came about; otherwise the expected zeros
        // below could pass for the wrong reason.
        Assert.Equal(2500, Services.UltraBet.ultraBet);
        Services.Store.SetStringEncrypt("Meter", meter.Replace('\'', '"'));
        Services.Store.SetStringEncrypt("Cards", cards.Replace('\'', '"'));
        (Player.lv, Player.currentBetNumber) = (20, bet);
        var machine = Open();
        // A value kept for 1500 goes to 1000, the next step down, unless something other than 0 is
        // there. If either Meter or Cards has 1000 taken, both move on to 500 together. With 750
        // also kept, that one takes 500. 2500 is still the Ultra Bet and 1600 never was one, so
        // neither moves.
        Assert.Equal((metered, carded), (machine.Meter.Value, machine.Cards.Value));

        void Raise(int level, long to)
        {
            Player.lv = level;
            Ultra(to * 1000);
        }
    }

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(30, 29, true)]
    [InlineData(30, 31, false)]
    public void The_ultra_bet_stays_on_for_a_time(int minutes, int ago, bool open)
    {
        Ultra(3_456_000, minutes);
        // The start is stored in milliseconds as a negative number, which places it before the
        // fixture's time of zero. CloseUltraBetDays is counted in minutes here, so 30 covers 29
        // minutes but not 31, and 0 keeps nothing open.
        Services.Store.SetLong(UltraBetManager.UltraBetTime_Key, -ago * 60_000);
        Assert.Equal(open, Services.UltraBet.CheckUltraBetTimeCondition());
    }

    [Fact]
    public void Jackpots_come_with_the_push_and_their_levels_are_replaced()
    {
        var jackpots = Services.Jackpots;
        Configure("'Jackpot': {'N': 5, "
            + "'M': [{'baseBet': 1000, 'resetMulti': 50, 'betMulti': 2, 'backend': true, 'BetSelect': true}]}");
        jackpots.OnSignupResponse();
        // Called twice on purpose: the levels must be replaced, so the count stays 1.
        jackpots.OnSignupResponse();
        var room = jackpots.GetJackpotRoomByMachineName("M");
        Assert.Equal((1, false), (room.jackpotLevelDataList.Count, jackpots.HasJackPot("M")));
        jackpots.OnMessageReceive(new Dict { ["jkptData"] = "{\"M\": [12345], \"New\": [1, 2]}",
            ["jkptWin"] = "[{\"user\": \"u\", \"coin\": 7}, 5]" });
        // The 63,345 is the reset sum 50 * 1000, plus the pushed 12,345, plus betMulti 2 times the
        // bet of 500.
        Assert.Equal((true, true, true, 63345), (jackpots.HasCommonJackpot("M"), jackpots.ShowLobbyTitle("M"),
            jackpots.HasJackPot("New"), room.GetServerPoolCoins(500, 0)));
        Assert.Equal(7, Assert.Single(jackpots.notifcations).coin);
        Assert.False(jackpots.ShowSelectBetDialog("M"));
        Player.lv = 10;
        Assert.True(jackpots.ShowSelectBetDialog("M"));
        // What a spin may have won stands until it is paid.
        Configure("'Jackpot': {'Own': [{'backend': false}]}");
        jackpots.SetJackpotLevelData();
        var own = jackpots.GetJackpotRoomByMachineName("Own");
        Push(100);
        own.OnSpin();
        Push(150);
        // The tuple is evaluated from left to right: the 150 pushed during the spin shows only
        // once OnSpinEnd has released it. The later 170 arrives between spins and counts at once,
        // leaving OnSpinEnd nothing to release.
        Assert.Equal((100, true, 150), (own.GetServerAddPoolCoins(0), own.OnSpinEnd(), own.GetServerAddPoolCoins(0)));
        Push(170);
        Assert.Equal((170, false), (own.GetServerAddPoolCoins(0), own.OnSpinEnd()));
        // An empty pool is worth half a bet, or what the server says.
        Assert.Equal(250, room.GetPoolCoins_WithoutCoins(3, 1, 500));
        Configure("'GroupConfig': {'JackpotMaping': {'3': 2}}");
        Assert.Equal(1000, room.GetPoolCoins(3, 1, 500));
        jackpots.DealBackEndJackpotWin(Tree("'JackpotWin': {'2': 5, '0': '9', 'x': 1}"));
        // Keys that are no numbers are dropped and the text '9' is read as a number; index 0 comes
        // first although it is written second.
        Assert.Equal((9, 2), (jackpots.GetFirstBackEndWin(), jackpots.backEndJackpotWin.Count));
        jackpots.OnMessageReceive(new Dict { ["jkptData"] = "{broken" });
        // Being the single problem, it also shows that the odd entries above were passed over
        // without a report.
        Assert.StartsWith("JackpotData:", Assert.Single(Services.Problems));

        void Push(long pool) => jackpots.OnMessageReceive(new Dict { ["jkptData"] = $"{{\"Own\": [{pool}]}}" });
    }

    private Metered Open() => (Metered)new MachineSimulator("Test",
        Json.ParseDict(new MachineBuilder { Class = nameof(Metered) }.Text())!, Services).Data;

    private void Ultra(long coins, int minutes = 30)
    {
        Player.coin = coins;
        Configure($"'UltraBet': {{'OpenUltraBetLevel': 1, 'OpenUltraBetValue': 0, 'CloseUltraBetDays': {minutes}, "
            + "'CloseUltraBetValue': 500, 'MinUltraBetValue': 1000}");
        Services.UltraBet.OnSignUpResponse();
    }

    /// <summary>
    /// Two keepers in one machine, so that a test can see whether they move to the same bet
    /// together.
    /// </summary>
    sealed class Metered : MachineData
    {
        public Metered(MachineConfig config, string name) : base(config, name) =>
            (Meter, Cards) = (KeepByBet<int>("Meter"), KeepByBet<int>("Cards"));

        public KeptByBet<int> Meter { get; }
        public KeptByBet<int> Cards { get; }
    }
}
