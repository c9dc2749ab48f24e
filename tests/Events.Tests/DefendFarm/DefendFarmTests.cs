/*
 * Checks single rules of the farm event: lost messages, the rail beside the reels, the meter, the
 * end of a night in the lobby, the bet that a level asks for and the recharge offer. Most tests
 * start from the same Farmer seat and call the saucer through DefendFarmStory.Begin, then move the
 * clock or change the server's state to reach the moment in question. What the player sees is
 * compared with the manager in the game or with the coins on the server.
 */
using Events.DefendFarm;
using Game.Account;
using Game.Core;
using Server;
using Server.Economy;
using Server.Events.DefendFarm;
using Server.Features;
using Server.Live;

namespace Events.Tests.DefendFarm;

public sealed class DefendFarmTests
{
    static readonly Seat Farmer = Seat.Seasoned with { Level = 30, Events = ["DefendFarm"] };

    static DefendFarmManager Farm => DefendFarmManager.Instance;

    /// <summary>
    /// Either the request or its reply is lost. In the second case the server has already acted, so
    /// sending it again must not charge or attack a second time.
    /// </summary>
    [Theory]
    [InlineData(Fault.LoseRequest)]
    [InlineData(Fault.LoseReply)]
    public void A_booster_and_an_attack_that_are_sent_again_count_once(Fault fault) => PlayedGame.Run(Farmer, game =>
    {
        DefendFarmStory.Begin(game);
        game.Click("BtnSkip");
        var gems = UserProfile.Instance.gems;
        // While the connection is gone the spins stay at 0: the game doesn't count the booster
        // before the server has answered.
        game.Offline("/hr", fault, () => game.Click("Ledge/BtnBooster"),
            () => Assert.Equal(0, Farm.mValidSpins));
        game.Until(() => game.Shows("DefendFarmBoosterDialog"));
        Assert.Equal((gems - 20, 60), (UserProfile.Instance.gems, Farm.mValidSpins));
        game.CloseDialogs();

        game.Offline("receiveReward", fault, () => game.Skip(TimeSpan.FromMinutes(3)));
        game.Until(() => game.Shows("DefendFarmAlienDialog"));
        // One attack means round 1 and five of six cows. If it had counted twice, there would be
        // round 2 or four cows.
        Assert.Equal((1, 5), (Farm.mRound, Farm.mCowList.Count));
        // The next attack still comes at its usual time, so the lost message hasn't stopped the
        // night.
        game.Skip(TimeSpan.FromMinutes(3));
        game.Until(static () => Farm.mRound == 2);
    });

    /// <summary>
    /// Five events together fill the rail, which the button at its lower end proves before the rest
    /// is checked.
    /// </summary>
    [Fact]
    public void On_a_rail_that_scrolls_the_tip_sells_the_booster_and_its_spins_stay_in_sight() =>
        PlayedGame.Run(Farmer with { Events = ["DefendFarm", "Medals", "HatCarnival", "Trophy", "Tournament"] },
            static game =>
    {
        DefendFarmStory.Begin(game);
        game.Click("DefendFarmMainDialog/GuidePanel/SkipPanel/BtnSkip");
        game.Click("DefendFarmMainDialog/Top/BtnClose");
        Assert.True(game.Shows("Buttons/BtnBottom"));
        game.Click("BtnWarn");
        game.Click("DefendFarmWarnDialog/ContentPanel/BtnBooster");
        game.CloseDialogs();
        var (plate, rail) = (game.Find("BoosterPanel"), game.Find("Buttons/ScrollView"));
        Assert.Equal("60 SPINS", game.Text("BoosterPanel"));
        // With both positions as centres, half the difference in width is how far the plate may be
        // off before it sticks out: a rail of 200 and a plate of 100 allow 50.
        Assert.InRange(Math.Abs(plate.WorldPosition.X - rail.WorldPosition.X), 0, (rail.Size.X - plate.Size.X) / 2);
    });

    [Fact]
    public void The_meter_fills_up_before_it_begins_anew() => PlayedGame.Run(Farmer, static game =>
    {
        DefendFarmStory.Begin(game);
        game.CloseDialogs();
        var meter = game.Find("DefendFarmPendantItem/Slider").Get<Engine.Controls.Slider>()!;
        var highest = 0f;
        // The condition also notes the highest value on the way, since the meter has fallen back
        // by the time the spins end.
        game.SpinUntil(() =>
        {
            highest = Math.Max(highest, meter.Value);
            return game.Shows("DefendFarmPendantItem/RedPoint");
        }, most: 40);
        // The meter must have been seen nearly full, and not have jumped from a middling value
        // back to the start.
        Assert.InRange(highest, 0.95f, 1);
        game.Wait(2);
        Assert.Equal(Farm.mDefendProgress, meter.Value);
    });

    /// <summary>
    /// The open shop must hold the news back; closing it lets the lost herd and then the offer
    /// come.
    /// </summary>
    [Fact]
    public void A_night_that_ends_in_the_lobby_is_settled_there_once_no_dialog_shows_and_its_offer_beats_the_shop() =>
        PlayedGame.Run(Farmer, static game =>
    {
        DefendFarmStory.Begin(game);
        game.CloseDialogs();
        game.GoToLobby();
        game.Do("OpenShop");
        game.Meet("ShopDialog");
        game.Skip(TimeSpan.FromMinutes(30));
        // The night has ended by now, yet for this while no second dialog may join the shop.
        Assert.False(game.Within(3, () => game.Dialogs.Count > 1));
        game.Dialogs[0].Close();
        game.Until(() => game.Shows("FailPanel"));
        game.Meet<DefendFarmRechargeDialog>();
        var shop = Game.Shop.PaymentManager.GetInstance.getSku("Shop_4_99")!.finalCoins;
        // The offer has to be about a tenth above the coins that the shop gives for Shop_4_99.
        Assert.InRange(game.Number("CoinsPanel/CoinsText") / (double)shop, 1.09, 1.11);
    });

    /// <summary>Those of earlier nights wait for a start or a way home.</summary>
    [Fact]
    public void A_nights_end_brings_the_prize_that_it_tells() => PlayedGame.Run(Farmer, static game =>
    {
        DefendFarmStory.Begin(game);
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Ten defences meet the ten attacks of a night, so it ends with a prize to settle.
            FeatureTable.Get<DefendFarmEvent>().StateOf(call)!.Defences = 10;
            // Puts another prize of one coin beside it that opens the same dialog, so that two of
            // them compete at the night's end.
            Rewards.Offer(call, "DefendFarm1", "OpenDefendFarmSettlementDialog", "DefendFarm", [Awards.Of("Coins", 1)]);
        });
        game.Restart();
        game.Skip(TimeSpan.FromMinutes(31));
        game.CloseDialogs();
        // That dialog may come up just once, though two prizes are waiting.
        Assert.Single(game.Met, nameof(DefendFarmSettlementDialog));
    });

    [Fact]
    public void Who_reaches_a_level_that_asks_for_a_higher_bet_is_told_so() =>
        PlayedGame.Run(Farmer with { Level = 23 }, static game =>
    {
        DefendFarmStory.Begin(game);
        game.CloseDialogs();
        // Leaves a thousandth of level 23 to go, so a few spins are enough to reach level 24.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(23) * 0.999);
        game.SpinUntil(static () => UserProfile.Instance.lv == 24);
        var tip = game.Find("BetTipsPanel").Get<Game.UI.Tips.CommonAniTipPanel>()!;
        // The tip must open by itself and go away again; only then can the tap below prove that it
        // opens the tip anew.
        game.Until(() => tip.isOpening);
        game.Until(() => !tip.isOpening);
        game.StartSpin();
        game.Click("DefendFarmPendantItem");
        game.Until(() => tip.isOpening, most: 2);
    });

    /// <summary>As many spins as fit into them, at the lowest bet that counts.</summary>
    [Fact]
    public void Five_minutes_of_play_save_a_part_of_the_herd() => PlayedGame.Run(Farmer, static game =>
    {
        DefendFarmStory.Begin(game);
        game.Spin(60);
        // 0.1 days are 2.4 hours, well past the half hour of a night, so the herd is final. At
        // least one cow must be saved and at least one lost.
        game.Restart(days: 0.1);
        Assert.InRange(Farm.mCowList.Count, 1, 5);
    });

    /// <summary>The store has charged it, and the game is killed before the server has booked it.</summary>
    /// <param name="days">Until the next start: the event or the promotion is over by then.</param>
    [Theory]
    [InlineData("", 0)]
    [InlineData("", 8)]
    [InlineData("ShopAddMore", 0)]
    [InlineData("ShopAddMore", 4)]
    [InlineData("ShopAddMore", 8)]
    public void A_late_recharge_brings_the_coins_that_were_offered(string promotion, int days) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = ["DefendFarm", .. promotion == "" ? [] : new[] { promotion }] }, game =>
        {
            // Makes a night that began an hour ago (3,600,000 milliseconds) and has had its
            // attacks, so it is over without being played.
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var state = FeatureTable.Get<DefendFarmEvent>().StateOf(call)!;
                (state.Begun, state.Round, state.Defences) = (call.Now - 3_600_000, DefendFarmEvent.Attacks, 3);
            });
            // The game has to start again to learn of the changed state.
            game.Restart();
            game.CloseDialogs();
            game.Do("OpenDialog", new() { ["DialogName"] = "DefendFarmRechargeDialog" });
            game.Meet("DefendFarmRechargeDialog");
            game.Wait(3);
            // Both are read before the purchase: the sum on the screen is the promise, and the
            // server's coins are what it will be added to.
            var (offered, before) = (game.Number("CoinsPanel/CoinsText"), game.Server.Setup.Read(game.Uid).Coins);
            game.Click("DefendFarmRechargeDialog/ContentPanel/BtnAccept");
            // Raises the button's event directly and goes on at once, so that the game is killed
            // between the store's charge and the booking.
            game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
            game.Restart(days: days, killed: true);
            // The next start has to hand in the open purchase by itself; the coins are compared
            // once it has been counted.
            game.Until(static () => GroupConfig.purchases == 1);
            // The price's coins must be those of the old offer, even if the event or the promotion
            // has ended since.
            Assert.Equal(offered, game.Server.Setup.Read(game.Uid).Coins - before);
        });
}
