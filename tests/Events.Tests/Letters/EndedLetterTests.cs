/*
 * Plays through two ways a letter leaves the inbox: the player closes its row, or the day ends
 * while the inbox is open. Both tests start from a welcomed seat with the video event on, move to
 * a later day by restarting, open the inbox by its button and then look at the rows on the stage.
 */
using Engine.Objects;
using Game.Actions;
using Game.Inbox;

namespace Events.Tests.Letters;

public sealed class EndedLetterTests
{
    [Fact]
    public void The_video_letter_can_be_thrown_away() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 20, Greeted = true, Events = ["Videos"],
        Prepare = Seat.Welcomed,
    }, static game =>
    {
        game.CloseDialogs();
        game.Restart(days: 1);
        game.CloseDialogs();
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(1);
        var letter = game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false)
            .Single(static row => row.Node.Get<Engine.Graphics.Label>("Text")!.Text.Contains("video"));
        // The button is taken from this row's own node, as a name alone wouldn't say which row is
        // meant.
        game.Click(letter.Node.Find("BtnClose")!);
        game.Wait(3);
        Assert.False(letter.Exists());
    });

    /// <summary>At midnight the day's letters end, also before the player's eyes.</summary>
    [Fact]
    public void Letters_that_end_leave_the_open_inbox() => PlayedGame.Run(Seat.Seasoned with
    {
        Level = 20, Greeted = true, Events = ["Videos"],
        Start = new(2030, 1, 15, 23, 56, 0, DateTimeKind.Utc),
        Prepare = Seat.Welcomed,
    }, static game =>
    {
        game.CloseDialogs();
        // A day less one minute: begun at 23:56, the game lands shortly before the next midnight,
        // with time left to open the inbox.
        game.Restart(days: 1 - 1 / 1440.0);
        game.CloseDialogs();
        game.Click("BtnMail");
        game.Meet("PersonalDetailDialog");
        game.Wait(1);
        var rows = game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false).Count;
        Assert.Equal(3, rows);
        var now = DateTimeOffset.FromUnixTimeMilliseconds(game.Now).UtcDateTime;
        // At 23:57:00 this waits 180 + 8 seconds, so midnight passes with the inbox still open.
        game.Wait((now.Date.AddDays(1) - now).TotalSeconds + 8);
        // The rows on screen and the manager's list must shrink together, here from three rows to
        // one.
        Assert.Equal((1, 1), (game.Stage.Root.GetAllBelow<InboxItemUI>(hidden: false).Count,
            EventManager.Instance.GetInboxQmEvent().Count));
    });
}
