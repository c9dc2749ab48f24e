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
        EndLevel(game);
        game.Meet("LevelBundleDialog");
        Assert.Equal("LEVEL 100", game.Text("LevelBundleDialog/ContentPanel/LevelText"));
        game.FinishSpin();
        game.GoToLobby();
        game.Picture("lobby");
    }

    static void EndLevel(PlayedGame game)
    {
        game.FinishSpin();
        game.Server.Setup.Change(game.Uid, call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
        game.StartSpin();
    }
}
