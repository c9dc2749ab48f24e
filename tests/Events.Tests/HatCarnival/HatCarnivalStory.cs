/*
 * Plays one player through several carnivals: hats from a purchase, free and gold prizes, a full
 * booth, and what remains once a carnival is over. SetHats writes the number of hats on the server
 * and restarts the client, while Collect takes the prizes of an open window and returns the gain.
 * The steps build on each other, since hats, the gold track and days carry over from one to the
 * next.
 */
using Events.HatCarnival;
using Game.Account;
using Server.Events.HatCarnival;
using Server.Features;

namespace Events.Tests.HatCarnival;

/// <summary>Hats that jump over a step, the gold track bought late, a full booth, and prizes left behind.</summary>
public sealed class HatCarnivalStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["HatCarnival"] };

    protected override IEnumerable<Opening> Dialogs => [new("HatCarnivalInfoDialog"), new("HatCarnivalActivityDialog")];

    static HatCarnivalManager Hats => HatCarnivalManager.Instance;

    protected override void Play(PlayedGame game)
    {
        SetHats(game, 7);
        game.Buy("Shop_1_99");
        game.Meet("PurchaseSuccessDialog").Close();
        game.Until(() => game.Dialogs.OfType<HatCarnivalScoreDialog>().Any());
        game.Meet<HatCarnivalScoreDialog>();
        // The purchase adds two hats to the seven, which passes 8 without stopping there; the
        // machine's button later reads 9/20.
        Assert.Equal("x2", game.Text("HatCarnivalScoreDialog/ContentPanel/Text"));
        game.Click("HatCarnivalScoreDialog/ContentPanel/BtnAccept");
        game.Wait(1.3);
        game.Picture("new hats");
        Assert.Equal((3.5, 5), Collect<HatCarnivalFreeRewardDialog>(game));

        game.Enter();
        Assert.Equal("9/20", game.Text("SlotHatCarnivalBtn/Text"));
        game.Click("SlotHatCarnivalBtn");
        game.Meet<HatCarnivalMainDialog>();
        game.Pay("Unlock/BtnBuy");
        game.Click("PayItem/BtnNext");
        // Gold bought late pays at once for the steps that the nine hats have already reached.
        Assert.Equal((15, 20), Collect<HatCarnivalRewardDialog>(game));
        game.Meet("PurchaseSuccessDialog");
        game.CloseDialogs();

        SetHats(game, 20);
        game.Enter();
        game.Click("SlotHatCarnivalBtn");
        Assert.Equal((88, 195), Collect<HatCarnivalRewardDialog>(game));
        // With 20 of 20 hats and both tracks collected nothing is left to do, so the button goes
        // from the machine.
        game.Until(() => !game.Shows("SlotHatCarnivalBtn"));

        game.Restart(days: 28);
        Assert.Equal((0, false), (Hats.mHatScore, Hats.mIsPay));
        SetHats(game, 4);
        var coins = game.Coins;
        game.Restart(days: 40);
        game.Meet("HatCarnivalEndDialog");
        game.Click("HatCarnivalEndDialog/ContentPanel/BtnAccept");
        // Asks the server's balance, so the prizes left behind must really have been booked and
        // not merely shown.
        game.Until(() => game.Server.Setup.Read(game.Uid).Coins > coins);

        // A gold track that has opened nothing stays for the next carnival.
        game.Restart(days: 16);
        game.Buy("HatCarnival_4_99");
        game.CloseDialogs();
        game.Restart(days: 14);
        game.Meet("GoodsKeptDialog");
        game.CloseDialogs();
        game.Restart(days: 14);
        // The new carnival starts without hats, but the gold track is still paid for. After the
        // full booth above it had lapsed instead.
        Assert.Equal((0, true), (Hats.mHatScore, Hats.mIsPay));
    }

    static void SetHats(PlayedGame game, int hats)
    {
        game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = hats);
        game.Restart();
    }

    /// <returns>The coins in hourly bonuses, and the gems.</returns>
    static (double, long) Collect<T>(PlayedGame game) where T : HatCarnivalCollectDialog
    {
        // Waited for first, since meeting it would leave the booth below.
        game.Until(() => game.Dialogs.OfType<T>().Any());
        game.Meet<T>();
        var (coins, gems) = (game.Coins, UserProfile.Instance.gems);
        game.Click("ContentPanel/BtnCollect");
        game.Wait(1.3);
        game.Picture("ticked off");
        game.Until(() => !game.Dialogs.OfType<HatCarnivalMainDialog>().Any());
        // Coins are divided by the hourly bonus and rounded to one decimal, so that the expected
        // figures don't depend on its size: a gain of 3,500 at a bonus of 1,000 gives 3.5.
        return (Math.Round((double)(game.Coins - coins) / UserProfile.Instance.timelyBonus, 1),
            UserProfile.Instance.gems - gems);
    }
}
