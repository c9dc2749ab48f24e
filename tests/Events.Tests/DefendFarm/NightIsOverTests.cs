using Events.DefendFarm;

namespace Events.Tests.DefendFarm;

public sealed class NightIsOverTests
{
    /// <summary>The morning's spins have had the saucer of the day; the invitation comes later on that day.</summary>
    [Fact]
    public void Whose_night_is_over_isnt_invited_to_another_one_today() => PlayedGame.Run(
        Seat.Seasoned with { Level = 45, Events = ["DefendFarm"], Start = new(2030, 3, 4, 7, 30, 0, DateTimeKind.Utc) },
        static game =>
        {
            Assert.Contains("calls the saucer", Invitation(game));
            DefendFarmStory.Begin(game);
            game.CloseDialogs();
            game.Restart(days: 0.2);
            Assert.Contains("has been here today", Invitation(game));

            // It says so for a reason: the same bet calls nothing.
            game.Enter();
            Game.Slots.Data.BetConfig.GetInstance().MaximumBetting();
            game.Spin(3);
            Assert.False(DefendFarmManager.Instance.IsDefending);
            game.Restart(days: 1);
            Assert.Contains("calls the saucer", Invitation(game));
        });

    static string Invitation(PlayedGame game)
    {
        game.CloseDialogs();
        game.Do("OpenDialog", new() { ["DialogName"] = nameof(DefendFarmActivityDialog) });
        game.Meet<DefendFarmActivityDialog>();
        var text = game.Text("DefendFarmActivityDialog/ContentPanel/Text");
        game.CloseDialogs();
        return text;
    }
}
