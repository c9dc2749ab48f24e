/*
 * Lets a clan mate's card complete a group just before the season changes, and checks that the
 * group's prize is still shown afterwards. The server is given a group with one gap, the player
 * joins a clan and asks for that card, and the game is opened again in the next season.
 */
using Events.Clans;
using Game.Data;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Album;

public sealed class MatesLastCardTests
{
    /// <summary>The player asks for it on the season's last evening.</summary>
    /// <param name="minutes">After which he closes the game, without another spin; within twelve it comes.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public void A_mates_card_fills_a_group_of_the_season_in_which_it_was_given(int minutes) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Album", "Clans"] }, game =>
    {
        // Cards 1 to 9 are owned and card 0 isn't, which matches the request below for index 0 of
        // group 0.
        game.Server.Setup.Change(game.Uid, static call => FeatureTable.Get<AlbumEvent>().StateOf(call)!.Counts =
            [.. Enumerable.Range(0, 120).Select(static card => card is > 0 and < 10 ? 1 : 0)]);
        game.Restart(days: 83.9);
        game.CloseDialogs();
        new BrixaClanRequest(new() { ["groupId"] = "104729" }, "join").Send();
        game.Settle();
        var crab = new Dict { ["groupIndex"] = 0L, ["index"] = 0L };
        new BrixaClanRequest(new() { ["gift"] = crab }, "requestGift").Send();
        // With 0 the card has to come while the game is closed; 15 makes a wait of 900, long
        // enough for it to come during play.
        game.Wait(60 * minutes);
        game.Restart(days: 0.2);
        game.CloseDialogs();
        game.Click("BrixaCardGameButton");
        game.Meet("BrixaCardSingleGroupSettlementDialog");
        Assert.Contains("Ocean Life", game.Text("BrixaCardSingleGroupSettlementDialog/ContentPanel/Text"));
    });
}
