using Engine.Objects;
using Engine.Graphics;

namespace Events.Tests.Missions;

public class KeptMissionTests
{
    /// <summary>A mission that was done with the evening's last spin is paid the next day.</summary>
    [Fact]
    public void A_missions_kept_prize_names_clan_points_only_to_members() => PlayedGame.Run(
        Seat.Newcomer with { Level = 7, Events = ["DailyMission", "BrixaClan"] }, game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        game.StartSpin();
        game.Restart(days: 1);
        var prize = game.Meet("MissionPointSettlementDialog");
        var told = prize.Node.GetAllBelow<Label>(hidden: false).Select(static label => label.Text);
        Assert.DoesNotContain("Clan Points", told);
    });
}
