namespace Events.Tests.Sales;

public sealed class SequelTurnTests
{
    /// <summary>The pot's coins still fly to the balance as the player goes on to something else.</summary>
    [Fact]
    public void What_a_purchase_has_brought_waits_for_what_the_player_has_opened_since() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["NewStampIt"] }, static game =>
    {
        game.Click("TopBar/Middle/BtnPiggy");
        game.Meet("PiggyBankDialog");
        game.Pay("PiggyBankDialog/ContentPanel/NormalPanel/BtnAccept");
        game.Click("PiggyBankDialog/ContentPanel/DonePanel/BtnCollect");
        game.Wait(0.5);
        game.Click("TopBar/Right/BtnEvents");
        game.Wait(4);
        Assert.Equal("EventListDialog", game.Dialogs[^1].Node.Name);
        game.CloseDialogs();
        Assert.Contains("StampItDialog", game.Met);
    });

    /// <summary>The third purchase is lucky, whether it is the pot or the pack that he buys before its turn.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_purchase_in_between_neither_takes_nor_repeats_the_lucky_one(int before) => PlayedGame.Run(
        Seat.Newcomer with { Level = 60, Events = ["LuckyTimes"] }, game =>
    {
        for (; before > 0; before--)
        {
            game.Buy("Shop_1_99");
            game.CloseDialogs();
        }
        game.Click("TopBar/Middle/BtnPiggy");
        game.Meet("PiggyBankDialog");
        game.Pay("PiggyBankDialog/ContentPanel/NormalPanel/BtnAccept");
        game.Click("PiggyBankDialog/ContentPanel/DonePanel/BtnCollect");
        game.Wait(0.5);
        game.Click("TopBar/Middle/Coins/BtnBuy");
        game.Meet("ShopDialog");
        game.Pay("Credits6/BuyBtn");
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();
        Assert.Single(game.Met, "LuckyTimesWinDialog");
    });

    /// <summary>A letter about a new picture, which the path of levels has brought, is none of its prizes.</summary>
    [Fact]
    public void A_finished_challenge_is_shown_no_more() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["GrowthTask", "PurchaseChallenge"] }, static game =>
    {
        game.Enter();
        game.Spin();
        game.GoToLobby();
        game.Buy("Shop_99_99");
        game.CloseDialogs();
        game.Buy("Shop_4_99");
        game.CloseDialogs();
        Assert.Single(game.Met, "PurchaseChallengeMainDialog");
    });
}
