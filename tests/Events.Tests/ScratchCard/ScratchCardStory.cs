/*
 * Plays a free scratch card and two bought ones, checking each prize shown against the server's
 * balance. The free card is rubbed by hand and collected; the first bought one is paid for on the
 * panel that asks again after closing. The second is left uncollected by a restart, and its prize
 * must be booked all the same.
 */
using Game.Account;
using Support;

namespace Events.Tests.ScratchCard;

/// <summary>
/// The free card pays once a day, and a bought one what it has shown, also when the game ends before that
/// is collected.
/// </summary>
public sealed class ScratchCardStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["ScratchCard"] };

    protected override void Play(PlayedGame game)
    {
        game.Do("OpenDialog", new() { ["DialogName"] = "ScratchCardNoticeDialog" });
        game.Meet("ScratchCardNoticeDialog");
        game.Click("ContentPanel/BtnAccept");
        game.Meet("ScratchCardGameDialog");
        game.Drag("ContentPanel/Card", new(260, -10));
        game.Wait(0.3);
        game.Picture("rubbed by hand");
        Assert.True(game.Shows("Card/CoinsText"));
        game.Click("ContentPanel/BtnAccept");
        Collect(game);
        var coins = game.Coins;
        // Coins that the game adds on its own side as a scratch bonus must not reach the server,
        // whose balance stays at the value from before the 1000.
        UserProfile.Instance.IncreaseBalance(1000, AddCoinType.ScratchBonus, [], false, null);
        game.Settle();
        Assert.Equal(coins, game.Server.Setup.Read(game.Uid).Coins);

        game.Meet("ScratchCardGamePayDialog");
        game.Click("ContentPanel/CloseBtn");
        game.Picture("asked again");
        game.Pay("ClosePanel/ContentPanel/BtnBuy");
        game.Wait(1);
        game.Picture("half scratched");
        Collect(game);
        game.CloseDialogs();

        game.Do("OpenScratchCardGameDialog");
        game.Meet("ScratchCardGamePayDialog");
        game.Pay("ScratchCardGamePayDialog/ContentPanel/BtnBuy");
        game.Meet("CollectBonusDialog");
        var shown = game.Number("ContentPanel/RewardText");
        // Read after paying but before the restart, so the difference at the end is the
        // uncollected prize alone.
        coins = game.Server.Setup.Read(game.Uid).Coins;
        game.Restart();
        game.Meet("ScratchCardLeftDialog");
        game.CloseDialogs();
        Assert.Equal(coins + shown, game.Server.Setup.Read(game.Uid).Coins);
    }

    /// <summary>
    /// Takes the server's balance before the bonus dialog is met and again straight after the
    /// click, with no wait between, so the prize has to be booked by then.
    /// </summary>
    static void Collect(PlayedGame game)
    {
        var coins = game.Server.Setup.Read(game.Uid).Coins;
        game.Meet("CollectBonusDialog");
        var shown = game.Number("ContentPanel/RewardText");
        game.Click("ContentPanel/BtnCollect");
        Assert.Equal(coins + shown, game.Server.Setup.Read(game.Uid).Coins);
    }
}
