/*
 * Plays through the club list and the club's chat with the mouse wheel and with dragging, and
 * checks that both fetch more rows and that the row being read keeps its place when they arrive.
 * The first part joins a club by searching for it; the restart three days later gives the chat
 * older messages to fetch. Turn drives the wheel until the data has grown, and Read takes the text
 * of the first row in view for comparison before and after.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Events.Clans;

namespace Events.Tests.Clans;

/// <summary>Who has a wheel never pulls a list beyond its end.</summary>
public sealed class WheeledListTests
{
    static BrixaClanManager Clan => BrixaClanManager.Instance;

    [Fact]
    public void The_wheel_brings_further_clubs_and_older_talk() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["Clans"] }, game =>
    {
        game.Click("LobbyBrixaClanButton");
        game.Meet("BrixaClanMainDialog");
        Turn("ClubList", -1, () => Clan.mBrixaClanClubList.Count == 20);
        game.Type("SearchInput", "Golden Manes");
        game.Click("BtnSearch");
        game.Wait(2);
        game.Click(game.Find("ClubList").Get<ListView>()!.RowAt(0)!.Node.Find("BtnJoin")!);
        game.Until(() => Clan.IsJoined);

        game.Restart(days: 3);
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Click("BtnChat");
        game.Meet("BrixaClanChatDialog");
        var newest = Clan.mChatMsgList.Count;
        Turn("BrixaClanChatDialog/ContentPanel/All/List", 1, () => Clan.mChatMsgList.Count > newest);

        // They show a second later. By then he reads on further down.
        var talk = game.Find("BrixaClanChatDialog/ContentPanel/All/List").Get<ListView>()!;
        game.Input.Turn(new(0, -5));
        game.Wait(0.6);
        // The data has already grown here but the view hasn't, so the row count is taken now and
        // its growth marks the moment when the place could be lost.
        var (rows, read) = (talk.Count, Read());
        game.Until(() => talk.Count > rows);
        Assert.Equal(read, Read());

        // For more he pulls the list down, and is dragging it back up when they come.
        talk.JumpTo(0);
        game.Input.Drag(talk.Node, new(0, -300));
        game.Input.Press(talk.Node);
        Move(20);
        Move(250);
        (rows, read) = (talk.Count, Read());
        // The pointer stays pressed for two seconds, so an answer can come in the middle of the
        // drag. The following small move would show a jump.
        game.Wait(2);
        Move(1);
        Assert.Equal(read, Read());
        game.Input.Release();
        // Awaited only after the release, so the test holds whether the rows come during the drag
        // or after it.
        game.Until(() => talk.Count > rows);
        Assert.Equal(read, Read());

        void Move(float by) => game.Input.Move(game.Input.Pointer.Position + new Vector2(0, by));

        // Compares text and not an index, which would change when rows are put in ahead. First
        // throws if no row starts within the view.
        string Read() => string.Join(' ', talk.Rows.First(row => talk.PlaceInView(row) >= 0).Node.GetAllBelow<Label>()
            .Select(static label => label.Text));

        void Turn(string list, int notches, Func<bool> until)
        {
            // The wheel acts on what lies under the pointer, so the list must be reachable before
            // it is turned.
            Assert.True(game.Reaches(game.Find(list)));
            game.Until(() =>
            {
                game.Input.Turn(new(0, notches));
                return until();
            }, most: 20);
        }
    });
}
