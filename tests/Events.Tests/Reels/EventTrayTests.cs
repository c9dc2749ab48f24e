using Events.WinnerClub;

namespace Events.Tests.Reels;

public sealed class EventTrayTests
{
    /// <summary>The winner booster's button hides itself while none runs, unless the player is a member.</summary>
    [Fact]
    public void A_machine_has_a_tray_only_for_events_that_show() => PlayedGame.Run(
        Seat.Newcomer with { Level = 40, Coins = 60_000_000, Events = ["WinnerBooster"] }, static game =>
        {
            game.Enter("DeravEvez");
            game.Wait(4);
            Assert.False(game.Shows("TopBar/BtnFold"));
            Assert.False(game.Shows("EventsTray"));
            // A tap on a locked jackpot raises the bet.
            Assert.True(game.Reaches(game.Find("Ladder/Steps/First")));

            WinnerBoosterPanel.OpenDeals();
            game.Pay("Deal2/BuyBtn");
            game.CloseDialogs();
            game.Until(() => game.Shows("TopBar/BtnFold"));
            game.Find("EventsTray/WinnerBoosterPanel");
        });

    [Fact]
    public void A_single_button_leaves_the_shared_jackpots_free() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["CashBack"] }, static game =>
        {
            game.Enter("SugarVolcano");
            game.Until(() => game.Shows("TopBar/BtnFold"));
            game.Find("EventsTray/CashbackPanel");
        });

    /// <summary>The winner booster's button hides itself while none runs: it covers nothing.</summary>
    [Theory]
    [InlineData("OrchardRiot", "CashBack")]
    [InlineData("D100", "WinAgain")]
    public void A_button_that_does_not_show_sends_no_others_into_the_tray(string machine, string other) =>
        PlayedGame.Run(
        Seat.Seasoned with { Events = [other, "WinnerBooster"] }, game =>
        {
            game.Enter(machine);
            game.Wait(4);
            Assert.True(game.Shows("TopBar/BtnMenu/RedPoint"));
            Assert.False(game.Shows("TopBar/BtnFold"));
        });

    /// <summary>The empty cells of a bingo card, dark lamps, and the end of a rule.</summary>
    [Theory, InlineData("DedodOrar"), InlineData("DezaDive"), InlineData("RuzurUdadaz")]
    public void A_button_leaves_free_what_the_machine_shows(string machine) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["CashBack"] }, game =>
        {
            game.Enter(machine);
            game.Until(() => game.Shows("TopBar/BtnFold"), most: 5);
        });

    /// <summary>Its bonus game has offers where the button is.</summary>
    [Fact]
    public void A_button_leaves_figures_free_that_come_later() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["CashBack"] }, static game =>
        {
            game.Enter("R10OzivIviv");
            game.Wait(4);
            Assert.False(game.Shows("TopBar/BtnFold"));
            game.SpinUntil(() => game.Shows("TopBar/BtnFold"));
        });
}
