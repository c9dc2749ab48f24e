/*
 * Finishes a level of the quest map by gems and then taps away at the spin button of its last node
 * while the chest gets ready. The taps must not open the choice of a path, because the level still
 * has a chest to collect. They go through the raw input, as a hasty player's would.
 */
using Events.QuestMap;
using Game.Network;

namespace Events.Tests.QuestMap;

public sealed class QuickTapTests
{
    /// <summary>The last stop still shows its button while its chest gets ready; a new path would be refused.</summary>
    [Fact]
    public void A_quick_tap_on_the_finished_last_stop_offers_no_path() => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["QuestMap"] }, game =>
        {
            game.CloseDialogs();
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Restart();
            game.CloseDialogs();
            game.Click("QuestGameButton");
            game.Meet<QuestGameMainPanelDialog>();
            // Buys node after node until the level task itself can be collected, which happens
            // after the last node.
            while (QuestGameManager.Instance.GetNowLevelTask() is { } chest && !chest.IsTaskCollect())
            {
                game.Wait(2);
                game.Click("UseGemBtn");
                game.Meet("UseGemsCompleteQuestDialog");
                game.Click("UseGemsCompleteQuestDialog/ContentPanel/BtnAccept");
                game.Meet("QuestGameNodeTaskSettlementDialog");
                game.Click("QuestGameNodeTaskSettlementDialog/ContentPanel/BtnAccept");
            }
            // Taps about every 0.2 seconds for six seconds, to hit the short time in which the
            // button is still there. Moments when it is missing or covered are skipped.
            for (var end = game.Stage.Clock.Time + 6; game.Stage.Clock.Time < end; game.Wait(0.2))
            {
                if (game.Offered().Find(static node => node.Name == "BtnSpin") is not { } spin || !game.Reaches(spin))
                    continue;
                game.Input.Press();
                game.Input.Release();
            }
            Assert.DoesNotContain("QuestGameChoiceDialog", game.Met);
        });
}
