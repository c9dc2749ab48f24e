/*
 * Walks from the lobby through the gold vault to the daily missions, on to the diamond challenge
 * and from its task into a machine, then checks that no dialog is left over the reels.
 */
namespace Events.Tests.LuckyVault;

public sealed class VaultMissionTests
{
    /// <summary>The gold vault sends its player to the missions, and a mission there to its machine.</summary>
    [Fact]
    public void A_machine_that_a_mission_names_is_seen_at_once()
    {
        var seat = Seat.Seasoned with { Level = 35, Events = ["LuckyVault", "DailyMission", "DiamondChallenge"] };
        PlayedGame.Run(seat, static game =>
        {
            game.Restart(days: 6.2);
            game.CloseDialogs();
            game.Click("LuckyVaultGameButton");
            game.Meet("LuckyVaultGamePanelDialog");
            game.Click("ContentPanel/BtnGold");
            game.Meet("LuckyVaultGameGoldVaultDialog");
            game.Click("DailyMission/BtnGo");
            game.Meet("MissionMainPanelDialog");
            game.Click("Ledge/DiamondChallenge");
            game.Wait(2);
            game.Click("Tasks/1/BtnGo");
            game.Until(() => game.Scene != "Lobby" && !Game.Lobby.LoadingDialog.IsLoading);
            game.Wait(0.3);
            // The names are joined into one text, so a failure tells which dialogs stayed open.
            Assert.Equal("", string.Join(", ", game.Dialogs.Select(static dialog => dialog.Node.Name)));
        });
    }
}
