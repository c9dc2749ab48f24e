namespace Events.Tests.LuckyVault;

public sealed class KeyAfterBonusTests
{
    /// <summary>Coins fly to the balance and the calendar counts the day, which the key's note would hide.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void The_days_key_is_told_when_the_daily_bonus_has_been_seen(int day) => PlayedGame.Run(
        Seat.Newcomer with { Level = 40, Greeted = true, Events = ["LuckyVault"], Prepare = Seat.Welcomed }, game =>
        {
            for (var gone = 1; gone < day; gone++)
            {
                game.CloseDialogs();
                game.Restart(days: 1);
            }
            game.Meet("DailyBonusDialog");
            game.Click("DailyBonusDialog/Ledge/BtnAccept");
            game.Until(() =>
            {
                if (game.Dialogs is [.., { Node.Name: "DailyBonusAwardDialog" }]) game.Answer();
                return game.Shows("LuckyVaultGameSilverKeyDialog");
            });
            game.Wait(0.5);
            Assert.False(game.Shows("DailyBonusDialog"));
            game.CloseDialogs();
        });
}
