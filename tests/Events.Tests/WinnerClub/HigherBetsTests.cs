/*
 * At each of four player levels, a club machine must allow a higher maximum bet than an ordinary
 * machine. The maximum is read in OrchardRiot first; the game then goes through lobby and lounge
 * to the first club machine and reads it again, so both values belong to the same player.
 */
using Engine.Graphics;
using Events.WinnerClub;
using Game.Slots.Data;

namespace Events.Tests.WinnerClub;

/// <summary>The lounge promises higher bets to members of every level.</summary>
public sealed class HigherBetsTests
{
    [Theory]
    [InlineData(200)]
    [InlineData(350)]
    [InlineData(400)]
    [InlineData(700)]
    public void The_clubs_machines_have_higher_bets_than_all_others(int level) => PlayedGame.Run(
        Seat.Seasoned with { Level = level, Events = ["WinnerClub"] }, game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 1);
            game.Restart();
            game.Enter("OrchardRiot");
            var usual = BetConfig.GetInstance().GetMaxBetForCurrentLevel();
            game.GoToLobby();
            game.Click("LobbyWinnerClubBtn");
            game.Meet<WinnerClubMainDialog>();
            Assert.Contains(game.Dialogs[^1].Node.GetAllBelow<Label>(hidden: false),
                static label => label.Text == "HIGHER BETS");
            game.Click("WinnerClubMainDialog/ContentPanel/List/Viewport/Content/"
                + WinnerClubManager.Instance.MachineList[0]);
            // BetConfig answers for the machine being played, so the second reading has to wait
            // until the club machine is really entered.
            game.Until(() => WinnerClubManager.Instance.IsWinnerClubMachine && game.Dialogs.Count == 0
                && game.Shows("SlotWinnerClubBtn"));
            Assert.True(BetConfig.GetInstance().GetMaxBetForCurrentLevel() > usual, $"No higher than {usual}");
        });
}
