using Game.Dialogs;

namespace Events.Tests.Purchases;

/// <summary>What the stories of the events around purchases share.</summary>
static class Books
{
    /// <summary>The player's coins as the server has them, which must be the game's too.</summary>
    public static long Booked(this PlayedGame game)
    {
        game.Settle();
        Assert.Equal(game.Server.Setup.Read(game.Uid).Coins, game.Coins);
        return game.Coins;
    }

    /// <summary>Meets a dialog of coins and collects: what it shows is what the server books.</summary>
    public static long Collect(this PlayedGame game, string dialog)
    {
        game.Above(dialog);
        var (before, shown) = (game.Booked(), game.Number(dialog + "/ContentPanel/CoinsText"));
        game.Click(dialog + "/ContentPanel/BtnAccept");
        Assert.Equal(before + shown, game.Booked());
        Assert.True(shown > 0);
        return shown;
    }

    /// <summary>Waits for a dialog without touching those below it.</summary>
    public static UIDialog Above(this PlayedGame game, string dialog)
    {
        game.Until(() => game.Dialogs is [.., var top] && top.Node.Name.EndsWith(dialog, StringComparison.Ordinal), 30,
            dialog);
        return game.Meet(dialog);
    }
}
