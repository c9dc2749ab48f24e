/*
 * Ends a wild reel by hand and looks at its picture twice, soon after the end and a little later,
 * since it must show during the fade and then be switched off.
 */
using Themes.Progress.DuvizerOzozuv;

namespace Themes.Tests.Progress;

public sealed class DuvizerOzozuvTests
{
    [Fact]
    public void A_wild_reel_that_ends_fades() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("DuvizerOzozuv");
        var reel = game.Stage.Root.GetAllBelow<DuvizerOzozuvReelItem>()[0];
        var picture = reel.wildItem.Node.Find("Picture")!;
        Assert.False(picture.Active);
        reel.wildItem.OnInit("DuvizerOzozuvTall:diamond");
        game.Wait(0.2);
        reel.OnBonusEnd();
        game.Wait(0.05);
        Assert.True(picture.Active);
        game.Wait(0.3);
        Assert.False(picture.Active);
    });
}
