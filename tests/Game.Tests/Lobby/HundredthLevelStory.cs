namespace Game.Tests.Lobby;

/// <summary>The spin that ends level 100 brings its dialog, a bundle on offer, and a banner for it.</summary>
public sealed class HundredthLevelStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with
    {
        Level = 100,
        Prepare = (server, uid) => server.Setup.Change(uid, call => call.Player.Exp = call.World.Levels.Amount(100, "exp") - 1),
    };

    protected override void Play(PlayedGame game)
    {
        game.Enter();
        game.StartSpin();
        game.Meet("LevelUpDialog");
        game.Meet("LevelBundleDialog");
        Assert.Equal("LEVEL 100", game.Text("LevelBundleDialog/ContentPanel/LevelText"));
        game.FinishSpin();
        game.GoToLobby();
        game.Picture("lobby");
    }
}
