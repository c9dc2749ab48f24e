using Engine.Controls;
using Engine.Graphics;

namespace Events.Tests.QuestMap;

public sealed class TrailBonusTests
{
    /// <summary>He follows the invitation to its end: the trail, and the machine that it leads to.</summary>
    [Theory]
    [InlineData(16)]
    [InlineData(300)]
    public void The_daily_bonus_waits_until_he_is_back_from_the_quests_machine(int level) => PlayedGame.Run(
        Seat.Newcomer with
        {
            Level = level, ByCalendar = true, Greeted = true, Start = new(2030, 2, 1, 12, 0, 0, DateTimeKind.Utc),
            Prepare = static (server, uid) => server.Setup.Change(uid, static call => call.SetGroup("welcome", true)),
        }, static game =>
        {
            game.CloseDialogs();
            game.Restart(days: 1);
            game.CloseDialogs();
            game.Restart(days: 1);
            game.Met.Clear();
            game.Meet("BrixaQuestActivityDialog");
            game.Click("BrixaQuestActivityDialog/ContentPanel/BtnAccept");
            game.Click(game.Meet("BrixaQuestMainDialog").Node.GetAllBelow<Button>(hidden: false)
                .Find(static button => button.Node.GetBelow<Label>(hidden: false)?.Text == "SPIN")!.Node);
            game.Until(() => game.Scene != "Lobby");
            game.Wait(5);
            game.CloseDialogs();
            Assert.DoesNotContain("DailyBonusDialog", game.Met);
            game.GoToLobby();
            Assert.Contains("DailyBonusDialog", game.Met);
        });
}
