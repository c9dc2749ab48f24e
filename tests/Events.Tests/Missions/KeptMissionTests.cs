using Engine.Graphics;
using Engine.Objects;
using Events.Clans;
using Game.Data;
using Server.Events.Clans;
using Server.Events.HatCarnival;
using Server.Features;

namespace Events.Tests.Missions;

public class KeptMissionTests
{
    /// <summary>A mission that was done with the evening's last spin is paid the next day.</summary>
    [Theory]
    [InlineData("MissionPointSettlementDialog")]
    [InlineData("BonusKeptDialog")] // together with another prize
    public void A_missions_kept_prize_names_clan_points_only_to_members(string window) => PlayedGame.Run(
        Seat.Newcomer with { Level = 7, Events = ["DailyMission", "BrixaClan"] }, game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        game.StartSpin();
        game.Restart(days: 1);
        if (window == "BonusKeptDialog")
        {
            game.Server.Setup.Change(game.Uid, static call =>
                Server.Bonuses.Unpaid.Offer(call, [Server.Economy.Awards.Of("Gems", 1)], ""));
            game.Restart(days: 1);
        }
        var prize = game.Meet(window);
        var told = prize.Node.GetAllBelow<Label>(hidden: false).Select(static label => label.Text);
        Assert.DoesNotContain("Clan Points", told);
    });

    /// <summary>
    /// Three hats are one short of a prize. The carnival lasts for a week, and each of the club's missions for half of it.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 4, 1)]
    [InlineData(0, 3, 4, 1)]
    [InlineData(0, 4, 4, null)]
    [InlineData(6, 3, null, null)]
    public void It_brings_its_hat_and_helps_the_club_once(int day, int away, int? hats, int? help) => PlayedGame.Run(
        Seat.Newcomer with { Level = 30, Events = ["DailyMission", "BrixaClan", "HatCarnival"] }, game =>
    {
        new BrixaClanRequest(new Dict { ["groupId"] = "104729" }, "join").Send();
        game.Settle();
        if (day > 0) game.Restart(days: day);
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<HatCarnivalEvent>().StateOf(call)!.Hats = 3);
        game.NearlyFinishMission();
        game.Enter();
        game.StartSpin();
        game.Restart(days: away);
        game.Restart();
        game.Server.Setup.Change(game.Uid, call =>
        {
            Assert.Equal(hats, FeatureTable.Get<HatCarnivalEvent>().StateOf(call)?.Hats);
            var club = FeatureTable.Get<ClanEvent>().LifeOf(call)!.State;
            // What has ended pays for it, perhaps in one window with the mission.
            var prizes = Json.Write(call.Player.Part("events")) + Json.Write(Server.Shape.Write(club.Kept));
            if (hats == null) Assert.Contains("HatCarnival", prizes + Json.Write(call.Player.Part("claimed")));
            if (help != null) Assert.Equal(help, (int)club.Club!.Mission!.Own);
            else Assert.Contains("OpenBrixaClanMission", prizes);
        });
    });
}
