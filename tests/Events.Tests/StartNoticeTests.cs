/*
 * Checks two windows that events open by themselves or by a call: the notice that a card is ready,
 * which can be switched off for one round only, and the invitation, whose button depends on the
 * cards in hand.
 */
using Game.Features;
using Game.Features.Kit;

namespace Events.Tests;

public sealed class StartNoticeTests
{
    /// <summary>Who has had enough of "a card is ready" is told again then.</summary>
    [Theory]
    [InlineData("BingoGame")]
    [InlineData("CookingMaster")]
    public void A_notice_that_was_turned_off_is_back_in_the_next_round(string name) => PlayedGame.Run(
        Seat.Seasoned with { Level = 60, Events = [name] }, game =>
        {
            LiveEvents.Find(name)!.OpenIndieGameStartDialog();
            var notice = (IndieGameStartDialog)game.Meet(name + "StartDialog");
            game.Click(notice.Node.Find("ContentPanel/BtnSwitch")!);
            Assert.False(IndieGameStartDialog.IsWanted(notice.preference));

            // The event is stopped first, so that the game starts once without it. Only then does
            // the second restart find a new round, which has to clear the player's choice.
            game.Server.Setup.StopEvent(name);
            game.Restart(days: 25);
            game.Server.Setup.StartEvent(name);
            game.Restart();
            // The notice comes from a game that is long closed; it serves only to name the
            // preference to look up.
            Assert.True(IndieGameStartDialog.IsWanted(notice.preference));
        });

    [Theory]
    [InlineData(0, "SHOW ME")]
    [InlineData(1, "PLAY")]
    public void An_invitation_promises_play_only_to_who_has_a_card(int cards, string button) => PlayedGame.Run(
        Seat.Seasoned with { Events = ["PickCard"] }, game =>
        {
            var board = LiveEvents.Find("PickGame")!;
            // Set in the running game only, just before the invitation is opened, as the button's
            // text is chosen from it.
            board.Score = cards;
            board.OpenDialog("PickGameActivityDialog");
            game.Meet("PickGameActivityDialog");
            Assert.Equal(button, game.Text("PickGameActivityDialog/ContentPanel/BtnAccept"));
        });
}
