/*
 * Plays a seeded game on the quest map with the power-up running and compares two tallies: the
 * coins the server pays, and the progress of a goal that counts winnings. The server's state is
 * changed first and the game restarted after it, so that the client plays with the changed goals.
 * The comparison is made twice, when a spin has led into the bonus game and again when that bonus
 * game has ended.
 */
using Events.QuestMap;
using Game.Data;
using Game.Network;
using Server.Events.QuestMap;
using Server.Features;

namespace Events.Tests.QuestMap;

public sealed class PowerUpTests
{
    /// <summary>The power-up counts each win twice, whether the reels or a bonus game have brought it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_power_up_counts_what_a_bonus_game_wins_twice_too(int seed) => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["QuestMap"], Seed = seed }, static game =>
        {
            const string machine = "Redavaz100E";
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<QuestMapEvent>().StateOf(call)!.Machines[0][0] = machine);
            game.Server.Setup.Give(game.Uid, "QuestPowerUp", 600);
            game.Restart();
            game.CloseDialogs();
            new ChoiceTaskRequest(1, QuestGameManager.Key, null).Send();
            game.Settle();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                // A target of a trillion coins can't be reached here, so the goal stays open and
                // its counter keeps growing over both comparisons.
                foreach (var goal in FeatureTable.Get<QuestMapEvent>().Tree.All(call)
                    .Where(static task => !task.IsNode))
                    (goal.Data["type"], goal.Data["targetx"]) = ("Win", 1_000_000_000_000L);
            });
            game.Restart();
            game.CloseDialogs();
            game.Click("QuestGameButton");
            game.Click("LevelTaskPanel_1/TaskNodeItem_1/BtnSpin");
            game.Until(static () => QuestGameManager.Instance.IsDoingQuestGameTask);
            game.CloseDialogs();

            var (won, counted) = (0L, 0L);
            // The tally is taken from the server's own payments, and only for these two reasons,
            // so coins from other sources don't disturb the comparison.
            game.Server.Setup.OnAnswered = (_, call) =>
            {
                if (call.Text("reason") is "spin" or "bonusgame") won += call.Number("number");
            };
            game.SpinUntil(() => game.Machine.IsInBonusGame);
            game.Settle();
            Assert.Equal(2 * won, Count());
            // Kept to prove that the bonus game itself has paid; if it won nothing, the second
            // comparison would only repeat the first.
            var before = won;
            game.FinishSpin();
            game.Settle();
            Assert.True(won > before);
            Assert.Equal(2 * won, Count());

            long Count()
            {
                // The change alters nothing: it is a way to read the server's counter of the first
                // goal that is not a node.
                game.Server.Setup.Change(game.Uid, call => counted = FeatureTable.Get<QuestMapEvent>().Tree.All(call)
                    .First(static task => !task.IsNode)["currentx"]);
                return counted;
            }
        });
}
