/*
 * Walks through menu, settings, twenty spins and the return to the lobby, then moves the clock on
 * and starts the game again, to see that time and coins hold.
 */
namespace Game.Tests.Lobby;

/// <summary>A newcomer looks around, plays, and comes back the next day.</summary>
public sealed class FirstDayStory : StoryTest
{
    const string Balance = "TopBar/Middle/Coins/Text";

    protected override Seat Seat => Seat.Newcomer;

    protected override IEnumerable<Opening> Dialogs => [new("UpdateVersionDialog")];

    protected override void Play(PlayedGame game)
    {
        game.Picture("lobby");
        game.Click("TopBar/Right/BtnMenu");
        game.Wait(1);
        game.Picture("menu");
        game.Click("Menu/BtnSetting");
        game.Meet("AppleSettingDialog");
        game.Enter("OrchardRiot");
        game.Spin(20);
        game.Picture("machine");
        var coins = game.Coins;
        Assert.Equal(coins, game.Number(Balance));
        game.GoToLobby();

        var now = game.Now;
        game.Skip(days: 3);
        // Three days of 86,400,000 ms must have passed on the game's clock, with up to five
        // seconds for the steps themselves.
        Assert.InRange(Game.Core.TimeUtils.CurrentServerTimeMilliSeconds() - now - 3 * 86_400_000, 0, 5000);
        game.Restart(days: 1);
        // The coins noted after the spins must survive the restart unchanged.
        Assert.Equal(coins, game.Coins);
    }
}
