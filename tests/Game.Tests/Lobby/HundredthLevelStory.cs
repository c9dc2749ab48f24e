/*
 * Ends two levels in a row and follows the bundle from its dialog to the shop, through a purchase
 * cut off by a kill, to the start after it. Server records read before and after the purchase show
 * that it was paid out exactly once.
 */
namespace Game.Tests.Lobby;

/// <summary>Level 100 is greeted by a dialog; its end brings a bundle on offer, and a banner for it.</summary>
public sealed class HundredthLevelStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 99 };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        EndLevel(game);
        game.Meet("LevelUpDialog");
        // The first call ended level 99 and this one ends level 100, which brings the bundle.
        EndLevel(game);
        game.Meet("LevelBundleDialog");
        Assert.Equal("LEVEL 100", game.Text("LevelBundleDialog/ContentPanel/LevelText"));
        game.FinishSpin();
        game.GoToLobby();
        game.Picture("lobby");

        // Paid for and killed at once: the next start shows the bundle, and offers it no more.
        game.CloseDialogs();
        game.Do("OpenShop");
        game.Click("CollectBonus/BonusBtn");
        game.CloseDialogs();
        Assert.Equal("200%", game.Text("BuyPanel/LevelBundle/Text"));
        // Read after the shop's bonus is collected, so that those coins don't count as part of the
        // purchase.
        var before = game.Server.Setup.Read(game.Uid);
        Game.Actions.EventManager.Instance.DoEvent("OnLevelBundle");
        game.Meet("LevelBundleDialog");
        var (coins, gems) = (game.Text("LevelBundleDialog/ContentPanel/CoinsText"),
            game.Number("ContentPanel/Unit/Text"));
        Assert.Equal("VIP Points", game.Text("PurchaseBenefits/item1/GoodMoreUI/Type"));
        game.Click("LevelBundleDialog/ContentPanel/BtnAccept");
        // The button is raised directly and the game killed right after it, so the success dialog
        // can only come from the next start.
        game.Meet("LocalStoreDialog").Node.Get<Engine.Controls.Button>("ContentPanel/BtnAccept")!.Clicked.Raise();
        game.Restart(killed: true);
        game.Meet("PurchaseSuccessDialog");
        var paid = game.Number("Prize/CoinsText");
        game.CloseDialogs();
        var after = game.Server.Setup.Read(game.Uid);
        // The server must have added just the coins of the success dialog and the gems of the
        // offer, and those coins, abbreviated, must match the offer's text.
        Assert.Equal((before.Coins + paid, before.Gems + gems, coins),
            (after.Coins, after.Gems, Game.Data.Utilities.AbbreviateNumber(paid)));
        Assert.False(game.Shows("BuyPanel/LevelBundle"));
        game.Restart();
        Assert.Null(Game.Lobby.LevelBundleBuyPanel.Best);
    }

    static void EndLevel(PlayedGame game)
    {
        game.FinishSpin();
        // One point short of the level's end, any experience from the next spin completes it. This
        // is set on the server, and before that spin starts.
        game.Server.Setup.Change(game.Uid, call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.StartSpin();
    }
}
