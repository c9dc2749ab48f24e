/*
 * Lets rivals pass the player while the game stays open, and checks that the panel and the button
 * beside the reels then show the same text.
 */
using Events.TopWinner;
using Server.Economy;
using Server.Events.TopWinner;
using Server.Features;

namespace Events.Tests.TopWinner;

public sealed class OvertakenTests
{
    [Fact]
    public void Panel_and_button_agree_after_others_have_overtaken_the_player() => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = ["TopWinner"] }, static game =>
        {
            game.Click("TopWinnerButton");
            game.Click("Hard/Btn");
            game.Wait(2);
            // Enough points for a place that others can take away; the restart lets the game read
            // them.
            game.Server.Setup.Change(game.Uid,
                static call => FeatureTable.Get<TopWinnerEvent>().StateOf(call)!.Points = 300 * Bets.Usual(call));
            game.Restart(days: 1);
            game.Enter();
            game.SpinUntil(static () => TopWinnerManager.Instance.Collectable > 0);
            game.FinishSpin();
            var place = game.Text("CollectTopWinnerPanel/Panel/MyRank");
            game.Skip(days: 0.2);
            // The comparison proves something only after the place has changed, so the old one is
            // noted and a different one awaited.
            game.Until(() => game.Text("CollectTopWinnerPanel/Panel/MyRank") != place);
            Assert.Equal(game.Text("CollectTopWinnerPanel/Panel/Slider/Text"),
                game.Text("SlotTopWinnerGameButton/Text"));
        });
}
