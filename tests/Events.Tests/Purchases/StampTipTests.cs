/*
 * Starts the game on four days in a row and counts the starts at which the stamp guide's tip
 * opens, which must be one.
 */
using Game.Stamps;
using Game.UI.Tips;

namespace Events.Tests.Purchases;

public sealed class StampTipTests
{
    /// <summary>It stays for its whole time, and nobody taps it away.</summary>
    [Fact]
    public void Who_has_read_the_tip_about_stamps_does_not_meet_it_at_every_start()
    {
        PlayedGame.Run(Seat.Newcomer with { Level = 20, Greeted = true, Events = ["NewStampIt"] }, static game =>
        {
            var told = 0;
            for (var start = 0; start < 4; start++)
            {
                game.CloseDialogs();
                if (game.Within(8, () => game.Stage.Root.GetBelow<NewStampItGuideUI>()?.Get<CommonAniTipPanel>()
                    is { open: true }))
                    told++;
                // Lets the tip run out untouched before the next start, so that it counts as read
                // without a tap.
                game.Wait(10);
                game.Restart(days: 1);
            }
            Assert.Equal(1, told);
        });
    }
}
