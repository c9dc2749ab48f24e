/*
 * Plays three parts on one account, each building on the stamps left by the one before. Three
 * packages leave a card one stamp short, which the tips then point out. A fourth fills it, but the
 * game is killed before the wheel, which must wait for the next start. The last card is filled
 * under both promotions with one stamp too many. Stamp buys a package and sees the card open; Spin
 * plays a full card's wheel to its prize.
 */
using Game.Stamps;

namespace Events.Tests.Purchases;

/// <summary>
/// Fills a card, is interrupted before its wheel, and fills one with a stamp to spare under both promotions.
/// </summary>
public sealed class StampsStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 40, Events = ["Stamps"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("NewStampItActivityDialog", "OpenNewStampItActivityDialog")];

    protected override void Play(PlayedGame game)
    {
        game.CloseDialogs();
        game.Until(() => game.Shows("NewStampItGuideUI/Text"));
        game.Wait(2.6);
        game.Picture("the guide");
        game.Click("NewStampItGuideUI/Mask");
        Assert.False(game.Shows("NewStampItGuideUI/Mask"));
        foreach (var sku in new[] { "Shop_1_99", "Shop_19_99", "Shop_4_99" }) Stamp(game, sku);
        // One entry for each purchase, in order: the 19.99 package brought the diamond stamp, kind
        // 1, and the others kind 0.
        Assert.Equal([0, 1, 0], StampCard.Stamps);

        game.Do("OpenPiggyBank");
        game.Wait(2);
        game.Picture("below an offer");
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Until(() => game.Shows("TipsPanel/CoinsText"));
        game.Wait(1.2);
        game.Picture("one is missing");
        game.Click("TipsPanel/Mask");
        Assert.False(game.Shows("TipsPanel/Mask"));
        game.Click("StampItPanel");
        game.Meet<StampItDialog>();
        game.Click("ContentPanel/BtnInfo");
        game.Meet("StampItPaytableDialog");
        game.CloseDialogs();

        game.Buy("Shop_1_99");
        // The purchase has filled the card, but its wheel hasn't been turned yet.
        game.Restart(killed: true);
        Spin(game);
        // The prize is collected and nothing was left over, so the new card starts empty.
        Assert.Empty(StampCard.Stamps);

        Stamp(game, "Shop_1_99");
        // Both promotions start on the server while a card with one stamp is open; the restart
        // lets the game find them.
        game.Server.Setup.StartEvent("StampitTimes");
        game.Server.Setup.StartEvent("StampitBrixa");
        game.Restart();
        foreach (var action in new[] { "OpenStampitTimesDialog", "OpenStampitBrixaDialog" })
        {
            game.CloseDialogs();
            game.Do(action);
        }
        Stamp(game, "Shop_1_99");
        // One stamp was there before. The two purchases under the promotions must add four, since
        // four fill the card and one is left over.
        game.Buy("Shop_49_99");
        Spin(game);
        game.Until(() => game.Shows("StampItPanel/Text") && game.Text("StampItPanel/Text") == "NEW STAMPS X1");
        // The stamp that was left over brings its boost to the next card.
        Assert.Equal([1], StampCard.Stamps);
        game.Server.Setup.Change(game.Uid, static call => Assert.InRange(
            Server.Features.FeatureTable.Get<Server.Events.Stamps.StampsEvent>().StateOf(call)!.Multiplier, 2, 10));
    }

    /// <summary>
    /// Buys a package that doesn't fill the card. The dialogs are closed first, so that the stamp
    /// dialog met afterwards belongs to this purchase.
    /// </summary>
    static void Stamp(PlayedGame game, string sku)
    {
        game.CloseDialogs();
        game.Buy(sku);
        game.Meet<StampItDialog>();
        if (sku == "Shop_19_99")
        {
            game.Wait(4);
            game.Picture("a diamond stamp");
        }
        game.CloseDialogs();
    }

    /// <summary>
    /// Needs a full card whose dialog is open or about to open, and leaves its prize collected.
    /// </summary>
    static void Spin(PlayedGame game)
    {
        game.Meet<StampItDialog>();
        game.Until(() => game.Shows("StampItPanel/SpinBtn"));
        game.Picture("a full card");
        game.Click("StampItPanel/SpinBtn");
        // Who reads the rules while the wheel turns isn't disturbed by his prize.
        game.Click("StampItDialog/ContentPanel/BtnInfo");
        game.Wait(10);
        // The wheel has stopped by now, and the rules must still be the topmost dialog; the prize
        // comes only after they are closed.
        Assert.Equal("StampItPaytableDialog", game.Dialogs[^1].Node.Name);
        game.Click("StampItPaytableDialog/BtnClose");
        game.Collect(nameof(StampItCollectDialog));
    }
}
