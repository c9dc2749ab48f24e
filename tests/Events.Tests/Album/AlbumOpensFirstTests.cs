/*
 * Plays a newcomer from level 9 to 10, goes back to the lobby and compares the order in which two
 * dialogs were met.
 */
using Game.Account;

namespace Events.Tests.Album;

public sealed class AlbumOpensFirstTests
{
    /// <summary>He reaches the album's level with his last spins in the machine.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(3)]
    public void The_road_opens_the_album_before_its_first_pack_comes(int more) => PlayedGame.Run(Seat.Newcomer with
    {
        Level = 9, ByCalendar = true, Greeted = true,
        Prepare = Seat.Welcomed,
    }, game =>
    {
        game.CloseDialogs();
        game.Enter();
        game.Wait(40);
        game.CloseDialogs();
        // One point short, so the first spin brings level 10 and the others follow there.
        game.Server.Setup.Change(game.Uid, static call => call.Player.Exp = call.World.Levels.Exp(9) - 1);
        game.Spin(1 + more);
        Assert.Equal(10, UserProfile.Instance.lv);
        game.GoToLobby();
        game.Wait(5);
        game.CloseDialogs();
        var shown = string.Join(" ", game.Met);
        var road = game.Met.IndexOf("GrowthTaskFeatureAwardDialog");
        // A dialog that never came has index -1 and would pass as the earlier one, hence the first
        // check.
        Assert.True(road >= 0 && road < game.Met.IndexOf("BrixaCardAddAceCardBagDialog"), shown);
    });
}
