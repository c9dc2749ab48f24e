/*
 * Buys the same package again and again and checks that the pick after it books the prize named in
 * the dialog's own parameters. Play first leaves one pick open through a killed game, then loops
 * until the booster dialog of the full bar has been met, and at last expects the pick left unused
 * at the start to be offered a day later.
 */
using Game.Actions;
using Game.Data;

namespace Events.Tests.Sales;

/// <summary>A pick follows each package, outlasts a kill, and its stars fill the bar.</summary>
public sealed class StoreExtraPrizesStory : StoryTest
{
    const string Main = "StoreExtraPrizesMainDialog";

    protected override Seat Seat => Seat.Newcomer with { Level = 5, Events = ["StoreExtraPrizes"] };

    protected override IEnumerable<Opening> Dialogs => [new("StoreExtraPrizesInfoDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Banner("StoreExtraPrizes", "StoreExtraPrizesActivityDialog");
        game.CloseDialogs();
        game.Buy("Shop_4_99");
        game.Meet(Main);
        game.Met.Clear();
        game.Restart(killed: true);
        // It comes at the start. Closed unpicked, it waits for the next.
        game.Meet(Main);
        game.CloseDialogs();
        for (var picks = 0; !game.Met.Contains("StoreExtraPrizesWinnerBoosterDialog"); picks++)
        {
            // Picks 0 to 15 pass, so a bar still not full after 16 purchases fails the test
            // instead of looping forever.
            Assert.InRange(picks, 0, 15);
            game.Buy("Shop_4_99");
            // The prize is read before the pick, because the coins booked are compared with its
            // Count afterwards.
            var prize = DictionaryUtil.GetDictionaryValue(game.Meet(Main).qmAction!.para, "ButtonAction", "Para");
            var before = game.Booked();
            game.Click("PickItem3");
            game.Click("PickItem4");
            game.Wait(1.8);
            if (picks == 0) game.Picture("picked");
            game.Meet("StoreExtraPrizesRewardDialog");
            game.CloseDialogs();
            Assert.Equal(before + DictionaryUtil.GetLongByKey(prize, "Count"), game.Booked());
            Assert.Equal(0, EventManager.Instance.GetServerEvent("AfterPurchasePick").Count);
        }
        game.Restart(days: 1);
        game.Meet(Main);
    }
}
