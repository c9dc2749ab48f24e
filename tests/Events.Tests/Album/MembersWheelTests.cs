/*
 * Checks that the open star wheel notices by itself when the membership runs out. A membership and
 * stars are given on the server, the wheel is opened from the album, and the clock then moves on
 * without a restart.
 */
using Engine.Controls;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Album;

/// <summary>The members' wheel stands open on the screen while the membership ends.</summary>
public sealed class MembersWheelTests
{
    [Fact]
    public void The_members_wheel_is_locked_when_the_membership_ends() => PlayedGame.Run(
        Seat.Seasoned with { Level = 55, Events = ["Album", "WinnerClub"] }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<AlbumEvent>().StateOf(call)!.BankedStars = 1000);
            game.Restart();
            game.CloseDialogs();
            game.Click("BrixaCardGameButton");
            game.Wait(2);
            // The panel counts only once the album is the single dialog left; whatever lies over
            // it is answered first, one dialog per poll.
            game.Until(() =>
            {
                if (game.Dialogs.Count == 1 && game.Shows("Ledge/WheelStarPanel")) return true;
                if (game.Dialogs.Count > 1) game.Answer();
                return false;
            });
            game.Click("Ledge/WheelStarPanel");
            game.Meet("BrixaCardsStarBonusDialog");
            // Proves that the wheel could be started before, so the lock seen later is a change.
            Assert.True(game.Find("StarItem4/BtnStart").Get<Button>()!.Interactable);
            // Just longer than the membership of 1 given above.
            game.Skip(1.1);
            game.Wait(3);
            Assert.True(game.Shows("StarItem4/Lock"), "the wheel can still be started");
        });
}
