/*
 * Brings the game to a day on which a certain letter is due and checks its wording. The tests set
 * up the cause on the server or by play, restart, mostly some days later, and read the visible
 * text of the inbox; the contest's letter is read from the event manager's data instead. Letters
 * opens the inbox from the lobby, so its callers close all dialogs first.
 */
using Engine.Graphics;
using Engine.Objects;
using Events.Tests.Missions;
using Game.Actions;
using Game.Inbox;
using Server.Events.Missions;
using Server.Events.TopWinner;
using Server.Features;
using Support.Tours;

namespace Events.Tests.Letters;

/// <summary>A letter names what the player gets, and nothing else.</summary>
public sealed class LetterWordsTests
{
    /// <summary>
    /// Each test adds its own level and events by a further copy, which leaves this base as it is.
    /// </summary>
    private static Seat Greeted => Seat.Seasoned with
    {
        Greeted = true,
        Prepare = Seat.Welcomed,
    };

    [Fact]
    public void A_missions_letter_names_clan_points_only_to_members() => PlayedGame.Run(
        Greeted with { Level = 100, Seed = 4, Events = ["DailyMission", "BrixaClan"] }, static game =>
    {
        game.CloseDialogs();
        game.NearlyFinishMission();
        game.Enter();
        game.StartSpin();
        game.Server.Setup.Change(game.Uid, Seat.FillStart);
        game.Restart(days: 1);
        game.CloseDialogs();
        Assert.Contains("MISSION POINTS", Letters(game));
        Assert.DoesNotContain("CLAN POINTS", Letters(game));
    });

    [Fact]
    public void A_contests_letter_names_the_place() => PlayedGame.Run(
        Greeted with { Level = 30, Events = ["TopWinner"] }, static game =>
    {
        // 1L << 40 is 1,099,511,627,776 points, meant to put the player ahead of all rivals, so
        // that the letter can be held to place 1.
        game.Server.Setup.Change(game.Uid,
            static call => FeatureTable.Get<TopWinnerEvent>().StateOf(call)!.Points = 1L << 40);
        game.Restart(days: 9);
        Assert.Contains("Your prize from Top Winner for place 1.", EventManager.Instance.GetInboxQmEvent()
            .Select(static letter => letter.GetParaStringByPath("inbox", "content")));
    });

    [Fact]
    public void The_welcome_back_gifts_last_day_is_one_day() => PlayedGame.Run(Greeted with { Level = 20 }, game =>
    {
        game.CloseDialogs();
        game.Restart(days: 7);
        game.Meet("WelcomeBackDialog");
        game.CloseDialogs();
        // Goes on day by day until the last day's letter shows up, nine days at most. The space
        // after the 1 keeps a text such as "over 10 days" from ending the search early.
        for (var day = 0; day < 9 && !Letters(game).Contains("over 1 "); day++)
        {
            game.Restart(days: 1);
            game.CloseDialogs();
        }
        // The whole phrase is checked, as the search above would also have stopped at "over 1
        // days".
        Assert.Contains("over 1 day of play", Letters(game));
    });

    [Fact]
    public void A_season_that_left_prizes_of_many_kinds_can_be_read() => PlayedGame.Run(
        Greeted with { Level = 60, Events = ["DailyMission", "MissionPass"] }, static game =>
    {
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Set directly on the server, since playing up to level 50 would take far too long.
            // The 30 days that follow end the season with these prizes still to be given.
            var season = FeatureTable.Get<MissionPass>().StateOf(call)!;
            (season.Bought, season.Level, season.Hourly) = (true, 50, [.. Enumerable.Repeat(760_000L, 50)]);
        });
        game.Restart(days: 30);
        game.CloseDialogs();
        game.Click("BtnMail");
        var inbox = game.Meet("PersonalDetailDialog").Node;
        Assert.Contains("CLUB POINTS", Words(inbox));
        Assert.Empty(Inspector.Flaws(inbox));
    });

    /// <summary>The shop learns of it at the next start, and the letter says how much it saves.</summary>
    [Fact]
    public void A_price_cut_that_begins_in_an_open_game_sends_no_letter_before_the_shop_has_it() => PlayedGame.Run(
        Greeted with { Level = 60 }, static game =>
    {
        game.CloseDialogs();
        game.Server.Setup.StartEvent("PriceCutUptoSale");
        // The purchase brings the open game and the server together after the sale has begun, so a
        // letter written too early would show in the inbox read next.
        game.Buy("Shop_4_99");
        game.CloseDialogs();
        Assert.DoesNotContain("Save up to", Letters(game));
        // No days pass here: the new start alone must bring the letter.
        game.Restart();
        game.CloseDialogs();
        Assert.Contains("Save up to 50%", Letters(game));
    });

    /// <summary>
    /// Gives one line of text for each visible row. It closes the inbox again, so it can be called
    /// twice in a row, but it needs the lobby's mail button within reach.
    /// </summary>
    private static string Letters(PlayedGame game)
    {
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(1);
        var words = string.Join('\n',
            game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false).Select(static row => Words(row.Node)));
        game.CloseDialogs();
        return words;
    }

    /// <summary>
    /// Labels reading "A" and "B" give "A | B", so a phrase that a test looks for must stand within
    /// a single label.
    /// </summary>
    private static string Words(Node node) =>
        string.Join(" | ", node.GetAllBelow<Label>(hidden: false).Select(static label => label.Text));
}
