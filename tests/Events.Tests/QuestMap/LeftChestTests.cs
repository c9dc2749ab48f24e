/*
 * Chooses a chest on the quest map, raises it with a purchase near the end, finishes tasks on the
 * server and notes the coins that the map shows. After the end the game must name the same sum in
 * a dialog and pay exactly that.
 */
using Events.QuestMap;
using Game.Network;
using Server.Events.QuestMap;
using Server.Features;
using Server.Live;

namespace Events.Tests.QuestMap;

public sealed class LeftChestTests
{
    /// <summary>A purchase on the last day raises every chest, also the one that is opened after the end.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void A_chest_that_is_left_pays_what_the_map_has_shown(int option) => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["QuestMap"] }, game =>
        {
            game.CloseDialogs();
            new ChoiceTaskRequest(option, QuestGameManager.Key, null).Send();
            game.Settle();
            // After 6.5 days the map is still open; the 0.6 days skipped later bring the total to
            // 7.1, past its end.
            game.Restart(days: 6.5);
            game.CloseDialogs();
            game.Buy("Shop_0_99");
            game.CloseDialogs();
            // Finishes one task on each pass. Every listed kind is counted up to the maximum, so
            // the goal is met whichever of them the task asks for.
            for (var node = 0; node < 3; node++)
                game.Server.Setup.Change(game.Uid, static call =>
                {
                    call.Body["isQuest"] = true;
                    foreach (var type in (string[])["SpinTime", "WinTime", "Bet", "Win"])
                        Tasks.Count(call, type, long.MaxValue);
                });
            game.Restart();
            game.CloseDialogs();
            game.Click("QuestGameButton");
            game.Meet<QuestGameMainPanelDialog>();
            // Read after the purchase, so the raise is already part of it.
            var shown = game.Number("LevelUIPanel/ActivityPanel/LevelCoinsText/Text");

            game.Restart(days: 0.6);
            var told = game.Meet("BonusKeptDialog").Node.GetAllBelow<Engine.Graphics.Label>(hidden: false);
            // The labels are joined because the sum may stand in any of them; N0 writes it with
            // separators, such as 1,500,000.
            Assert.Contains($"{shown:N0}", string.Concat(told.Select(static label => label.Text)));
            var before = game.Coins;
            game.Click("BonusKeptDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            game.Settle();
            Assert.Equal(before + shown, game.Coins);
        });
}
