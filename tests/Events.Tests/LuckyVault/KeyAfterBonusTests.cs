/*
 * Follows a newcomer through the daily bonus and checks that the vault's silver key is announced
 * only once the bonus dialog has gone. The cases differ in the day reached and in whether the
 * event is seated from the start or begun while the game already runs.
 */
namespace Events.Tests.LuckyVault;

public sealed class KeyAfterBonusTests
{
    /// <summary>Coins fly to the balance and the calendar counts the day, which the key's note would hide.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(3, false)]
    [InlineData(1, true)]
    public void The_days_key_is_told_when_the_daily_bonus_has_been_seen(int day, bool wasOpen) => PlayedGame.Run(
        Seat.Newcomer with
        {
            Level = 40, Greeted = true, Events = wasOpen ? [] : ["LuckyVault"], Prepare = Seat.Welcomed,
        }, game =>
        {
            if (wasOpen) game.Server.Setup.StartEvent("LuckyVault");
            // Day 3 makes two passes, each a restart one day later, so the counter must then read
            // 3/7.
            for (var gone = 1; gone < day; gone++)
            {
                game.CloseDialogs();
                game.Restart(days: 1);
            }
            game.Meet("DailyBonusDialog");
            game.Click("DailyBonusDialog/Ledge/BtnAccept");
            game.Until(() =>
            {
                // The award dialog is answered from inside the wait, and only while it is topmost.
                if (game.Dialogs is [.., { Node.Name: "DailyBonusAwardDialog" }]) game.Answer();
                return game.Shows("LuckyVaultGameSilverKeyDialog");
            });
            game.Wait(0.5);
            Assert.False(game.Shows("DailyBonusDialog"));
            Assert.Equal($"{day}/7", game.Text("ContentPanel/SilverKeyText"));
            Assert.StartsWith("SHUTS IN ", game.Text("ContentPanel/Time"));
            game.CloseDialogs();
        });
}
