/*
 * Buys something on a screen that doesn't close after the purchase, and expects the thanks within
 * three seconds, before anything is closed. The places are a letter in the inbox, the gold track
 * of the hats and the level clash panel. The last test follows the gems that come with a broken
 * pot up to the balance in the top bar.
 */
using Game.Account;
using Engine.Graphics;
using Engine.Objects;

namespace Events.Tests.Purchases;

/// <summary>Who buys on a screen that stays open is thanked at once, not when he leaves it.</summary>
public sealed class ThanksTests
{
    [Theory]
    [InlineData("Only in your inbox")]
    [InlineData("of Double XP for")]
    public void A_letter_that_sells_thanks_at_once(string text) => PlayedGame.Run(
        Seat.Newcomer with { Level = 40, Greeted = true }, game =>
        {
            game.CloseDialogs();
            Node? letter = null;
            // The letter doesn't come on a fixed day, so the game starts anew a day later until
            // one holds the text.
            while (letter == null)
            {
                game.Restart(days: 1);
                game.CloseDialogs();
                game.Click("TopBar/Right/BtnMail");
                game.Wait(1.5);
                // Hidden labels count too, since the letter may lie further down the list. From
                // the label the search climbs to the whole letter, whose button is then dragged
                // into reach.
                letter = game.Dialogs[^1].Node.GetAllBelow<Label>(hidden: true).Find(l => l.Text.Contains(text))?.Node;
                if (letter == null) game.CloseDialogs();
            }
            while (!letter.Name.StartsWith("InboxItem", StringComparison.Ordinal)) letter = letter.Parent!;
            while (!game.Reaches(letter.Find("BtnAccept")!)) game.Drag("Gifts/ScrollView", new(0, 180));
            game.Click(letter.Find("BtnAccept")!);
            game.Click("LocalStoreDialog/ContentPanel/BtnAccept");
            // The inbox stays open here; closing it first would also let late thanks pass.
            game.Wait(3);
            Assert.True(game.Shows("PurchaseSuccessDialog"));
            game.CloseDialogs();
        });

    [Fact]
    public void So_does_the_gold_track_of_the_hats() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["HatCarnival"] }, static game =>
        {
            game.Enter();
            // Opens the track from the machine's screen, and the purchase leaves it open.
            game.Click("SlotHatCarnivalBtn");
            game.Pay("Unlock/BtnBuy");
            game.Wait(3);
            Assert.True(game.Shows("PurchaseSuccessDialog"));
            game.CloseDialogs();
        });

    [Fact]
    public void So_does_the_road_to_the_dragon() => PlayedGame.Run(
        Seat.Seasoned with { Level = 22, Events = ["LevelClash"] }, static game =>
        {
            game.Click("LevelClashBuffPanel/Animation");
            game.Pay("DoubleXPBtn/BuyBtn");
            game.Wait(3);
            Assert.True(game.Shows("PurchaseSuccessDialog"));
            game.CloseDialogs();
        });

    /// <summary>The weekend sale adds gems to each package, a broken pot's too.</summary>
    [Fact]
    public void Gems_that_come_with_a_broken_pot_reach_the_balance_on_the_screen() => PlayedGame.Run(
        Seat.Seasoned with { Level = 40, Events = ["OrvelDaySale"] }, static game =>
        {
            var before = UserProfile.Instance.gems;
            game.Click("BtnPiggy/Pig");
            game.Pay("NormalPanel/BtnAccept");
            game.Until(() => game.Shows("DonePanel/CoinsText"));
            game.Click("DonePanel/BtnCollect");
            game.CloseDialogs();
            // Without this growth the next check would also pass if no gems had come, as the bar
            // would simply show the old balance.
            Assert.True(UserProfile.Instance.gems > before);
            Assert.Equal(UserProfile.Instance.gems, game.Number("TopBar/Middle/Gems"));
        });
}
