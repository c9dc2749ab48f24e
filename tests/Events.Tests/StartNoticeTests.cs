using Game.Features;
using Game.Features.Kit;

namespace Events.Tests;

/// <summary>Who has had enough of "a card is ready" is told again in the event's next round.</summary>
public sealed class StartNoticeTests
{
    [Theory]
    [InlineData("BingoGame")]
    [InlineData("CookingMaster")]
    public void A_notice_that_was_turned_off_is_back_in_the_next_round(string name) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            LiveEvents.Find(name)!.OpenIndieGameStartDialog();
            var notice = (IndieGameStartDialog)game.Meet(name + "StartDialog");
            game.Click(notice.Node.Find("ContentPanel/BtnSwitch")!);
            Assert.False(IndieGameStartDialog.IsWanted(notice.preference));

            game.Server.Setup.StopEvent(name);
            game.Restart(days: 25);
            game.Server.Setup.StartEvent(name);
            game.Restart();
            Assert.True(IndieGameStartDialog.IsWanted(notice.preference));
        });
}
