/*
 * Drives BingoGameManager and its buttons through failures and limits that a normal game seldom
 * meets. Server faults are set through game.Server.Faults, and the tests then compare the
 * manager's score, request flag or the profile's gems before and after the error dialog. Errors
 * that a test provokes are declared with game.Errors.Expect at its end or right after they occur.
 */
using Engine.Graphics;
using Events.Bingo;
using Game.Account;
using Game.Features.Pieces;
using Game.Platform;
using Game.Profile;
using Game.UI;
using Server;

namespace Events.Tests.Bingo;

/// <summary>The kit's moves and buttons, tried on bingo.</summary>
public class MoveTests
{
    static readonly Seat Player = Seat.Seasoned with { Level = 30, Events = ["Bingo"] };

    static BingoGameManager Bingo => BingoGameManager.Instance;

    [Theory]
    [InlineData(Fault.LoseRequest)]
    [InlineData(Fault.LoseReply)]
    public void A_failed_move_gives_its_card_back_and_counts_once_when_it_is_sent_again(Fault fault) =>
        PlayedGame.Run(Player, game =>
    {
        // balls is the score before the move, and told collects what each settling reports: false
        // for the failure, then true for the repeat.
        var (balls, told) = (Bingo.Score, new List<bool>());
        Device.Current.NetworkReachable = false;
        game.Server.Faults = path => path.Contains("receiveReward") ? fault : Fault.None;
        Assert.True(Bingo.PlayCard(new() { Settle = told.Add }));
        // The ball is taken as soon as the move starts. A second move is refused while the first
        // is pending and must not cost another ball.
        Assert.Equal((false, balls - 1), (Bingo.PlayCard(new()), Bingo.Score));
        game.Meet("OOPSTDialog");
        Assert.Equal((false, balls), (Bingo.IsRequesting, Bingo.Score));

        game.Server.Faults = null;
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        game.Until(() => told.Count == 2);
        Assert.Equal([false, true], told);
        // One ball is gone for either fault, although the request was sent twice.
        Assert.Equal((false, balls - 1), (Bingo.IsRequesting, Bingo.Score));
        game.Errors.Expect("ReceiveRewardRequest");
    });

    [Fact]
    public void An_answer_out_of_step_has_the_state_fetched_and_an_error_in_the_showing_still_ends_the_move() =>
        PlayedGame.Run(Player, game =>
    {
        // The showing throws after one frame. The move must still finish, or IsRequesting would
        // stay true and block the next one.
        Assert.True(Bingo.PlayCard(new() { Show = (_, _) => Broken() }));
        game.Until(() => !Bingo.IsRequesting);
        game.Errors.Expect("broken");
        Assert.Empty(Bingo.GetCollectedNumList());

        // Check rejects the answer, so Take must not run and the state is fetched instead. That
        // brings in the number of the broken move as well as this one, hence two collected numbers
        // where there were none.
        Assert.True(Bingo.PlayCard(new() { Check = _ => false, Take = (_, _) => Assert.Fail() }));
        game.Settle();
        game.Errors.Expect("OOPSTDialog");
        Assert.Equal((false, 2), (Bingo.IsRequesting, Bingo.GetCollectedNumList().Count));

        static System.Collections.IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }
    });

    [Fact]
    public void A_locked_button_shows_its_tip_and_opens_with_the_level() =>
        PlayedGame.Run(Player with { Level = 5 }, game =>
    {
        game.Click("LobbyBingoGameButton");
        game.Wait(0.5);
        Assert.Equal("REACH LEVEL 6 TO UNLOCK", game.Text("LockTipPanel/Animation/Text"));
        Assert.Empty(game.Dialogs);
        game.Enter();
        // The player starts at level 5 and the tip names level 6, so spinning goes on until a
        // level-up unlocks the event.
        game.SpinUntil(() => Bingo.IsUnlock);
        game.FinishSpin();
        game.CloseDialogs();
        game.Wait(3);
        Assert.False(game.Shows("SlotBingoGameButton/Lock"));
        Assert.Equal(Bingo.GetGameCardCount(), game.Number("SlotBingoGameButton/RedPoint"));
    });

    [Fact]
    public void The_profile_shows_the_game_cards_and_leads_in_only_while_the_event_runs() =>
        PlayedGame.Run(Player, game =>
    {
        var item = game.Stage.Root.Add("Cell").Add(Templates.Load("BingoGameProps.PropItem")!).Get<PropItemBase>()!;
        var refused = 0;
        // A fractional score shows only its whole part: 2.9 reads as 2.
        Bingo.Score = 2.9f;
        item.Init(PersonalDetailManager.Instance.ActivityItems[BingoGameManager.Key]);
        item.SetCallback(() => refused++);
        Assert.Equal("2", item.Node.Get<Label>("RedPoint/Text")!.Text);
        Assert.NotEmpty(item.Node.Get<Image>("Icon")!.Picture);
        item.OnClick(default!);
        game.Meet<BingoGameMainPanelDialog>();
        game.CloseDialogs();
        // Fifteen days later the event is over, and the click goes to the callback. A count of
        // exactly 1 also proves that the earlier click, which opened the panel, did not call it.
        game.Skip(days: 15);
        item.OnClick(default!);
        Assert.Equal(1, refused);
    });

    [Fact]
    public void Gems_for_a_task_come_back_when_the_request_fails() => PlayedGame.Run(Player, game =>
    {
        var gems = UserProfile.Instance.gems;
        game.Server.Faults = _ => Fault.LoseRequest;
        Bingo.UseGemsComplete(70, Bingo.Dash.Task, null);
        // The 70 gems leave the profile at once, before any answer, and return when the request
        // has failed.
        Assert.Equal(gems - 70, UserProfile.Instance.gems);
        game.Meet("OOPSTDialog");
        Assert.Equal(gems, UserProfile.Instance.gems);
        game.Errors.Expect("UpdateStatusRequest");
    });
}
