/*
 * Plays the treasure hunt through a simulated client and server, and checks that rolls, payments
 * and prizes come out right despite lost messages, restarts and an ended hunt. Each test runs
 * inside PlayedGame.Run, where StateOf(call) gives the server's state of the hunt and Hunt the
 * client's. Tests prepare the server's state with Setup.Change, and mostly restart so that the
 * client loads it before any click. Some then call the client's manager directly instead of
 * clicking, and wait with Until or Settle before they compare the two sides.
 */
using Engine.Input;
using Events.TreasureHunt;
using Game.Account;
using Game.Platform;
using Server;
using Server.Events.TreasureHunt;
using Server.Features;

namespace Events.Tests.TreasureHunt;

public class TreasureHuntTests
{
    static readonly Seat Player = Seat.Seasoned with { Level = 30, Events = ["TreasureHunt"] };

    /// <summary>
    /// A property and not a field, so each use asks for the current Instance, also after a restart
    /// in the middle of a test.
    /// </summary>
    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;

    [Theory]
    [InlineData(Fault.LoseRequest)]
    [InlineData(Fault.LoseReply)]
    public void A_lost_roll_frees_the_board_and_moves_the_piece_once_when_it_is_sent_again(Fault fault) =>
        PlayedGame.Run(Player, game =>
    {
        game.CloseDialogs();
        game.Click("LobbyTreasureHunterGameButton");
        game.Meet<TreasureHunterGameMainPanelDialog>();
        // Whether the request or only its reply is lost, the board must show a score of 8 and no
        // block over it.
        game.Offline("receiveReward", fault,
            () => game.Click("Ledge/BtnRoll"),
            () => Assert.Equal((8, false), (Hunt.Score, game.Shows("Ledge/Block"))));
        // The node alone isn't enough to wait for, as the request may still be under way when it
        // changes.
        game.Until(() => Hunt.mNowNode > 0 && !Hunt.IsRequesting);
        // The piece starts from node 0, so its index equals the number rolled only if it moved
        // once. A roll of 4 that was counted twice would leave it beyond node 4.
        Assert.Equal((Hunt.rollNum, 1), (Hunt.Board!.nowNodeIndex, Hunt.MagicBuffNowNum));
    });

    /// <summary>Its packs of cards come between.</summary>
    [Fact]
    public void Who_rolls_on_right_after_the_great_chest_is_not_offered_it_again() => PlayedGame.Run(
        Player with { Events = ["TreasureHunt", "Album"] }, game =>
    {
        // From node 413 a single roll reaches the great chest. The server must have it before the
        // restart, which is when the client learns where its piece stands.
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!.Node = 413);
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyTreasureHunterGameButton");
        game.Click("Ledge/BtnRoll");
        game.Click("TreasureHunterGameFinalAwardDialog/ContentPanel/BtnAccept");
        // Waits for the moment when a card dialog was the last to come up and a single dialog is
        // open.
        BoardGames.Until(game, () => game.Met[^1].StartsWith("BrixaCard", StringComparison.Ordinal)
            && game.Dialogs.Count == 1);
        // The press goes straight to the input while that dialog is still open, to roll as early
        // as a hasty player could.
        game.Input.Press(game.Find("Ledge/BtnRoll"));
        game.Input.Release();
        game.Wait(2);
        // Met keeps the names of dialogs already closed, so a second offer of the chest would show
        // as a second entry.
        Assert.Single(game.Met, nameof(TreasureHunterGameFinalAwardDialog));
    });

    [Fact]
    public void The_server_takes_its_own_price_for_a_box_whatever_the_request_offers() => PlayedGame.Run(Player, game =>
    {
        game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!.Boxes
            .Add(new() { Type = TreasureHuntRules.Box + "C" }));
        var gems = UserProfile.Instance.gems;
        // The request offers 1 gem for the box in slot 0.
        Hunt.UseGemsForTreasureBox(new() { ["useGems"] = 1L, ["slotIndex"] = 0 }, _ => { });
        game.Settle();
        // 120 gems go and 20 come in: 500 would become 400. Had the offered price been taken, 519
        // would be left.
        Assert.Equal(gems - 120 + 20, UserProfile.Instance.gems);
    });

    [Theory]
    [InlineData(Fault.LoseRequest)]
    [InlineData(Fault.LoseReply)]
    public void A_lost_payment_is_waited_for_and_counts_once_when_it_gets_through(Fault fault) =>
        PlayedGame.Run(Player, game =>
        {
            game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!.Boxes
                .Add(new() { Type = TreasureHuntRules.Box + "C" }));
            // The restart brings the new box to the client, which the test later looks up in slot
            // 0.
            game.Restart();
            game.CloseDialogs();
            var gems = UserProfile.Instance.gems;
            Device.Current.NetworkReachable = false;
            // Just the paths that end in "hr" fail; other requests still get their answers.
            game.Server.Faults = path => path.EndsWith("hr", StringComparison.Ordinal) ? fault : Fault.None;
            Hunt.UseGemsForTreasureBox(new() { ["useGems"] = 120L, ["slotIndex"] = 0 }, _ => { });
            // The client takes the gems off at once, before any answer has come.
            Assert.Equal(gems - 120, UserProfile.Instance.gems);
            game.Until(() => game.Shows("OOPSTDialog"));
            // While the payment is undecided the request stays open and the box stays in its slot,
            // so neither is given up too early.
            Assert.True(Hunt.IsRequesting);
            Assert.NotNull(Hunt.GetTreasureBoxCollectedBySotIndex(0));

            (game.Server.Faults, Device.Current.NetworkReachable) = (null, true);
            game.Click("OOPSTDialog/ContentPanel/BtnAccept");
            game.Until(() => Hunt.GetTreasureBoxCollectedBySotIndex(0) == null);
            // With a lost reply the server has already handled the payment once, so sending it
            // again mustn't charge again: the balance is 100 below the start, not 220.
            Assert.Equal(gems - 120 + 20, UserProfile.Instance.gems);
            game.Errors.Expect("SlotUpdataAsset");
        });

    [Fact]
    public void A_game_that_begins_anew_leaves_the_way_past_a_clown_to_the_next() => PlayedGame.Run(Player, game =>
    {
        BeatTheClown(game);
        game.Click("Settlement/ContentPanel/BtnAccept");
        // The game begins anew without a wait for the piece to move on, so the next one has to
        // bring it from 121 to 123 by itself.
        game.BeginAnew();
        game.CloseDialogs();
        game.Click("LobbyTreasureHunterGameButton");
        game.Until(static () => Hunt.mNowNode == 123);
    });

    [Fact]
    public void The_clowns_open_box_can_be_left_when_the_hunt_is_over() => PlayedGame.Run(Player, game =>
    {
        BeatTheClown(game);
        game.Until(() => game.Shows("Settlement/ContentPanel/BtnAccept"));
        // Five days outlast the hunt's four while the settlement is still open, and closing it
        // must work all the same.
        game.Skip(5);
        game.CloseDialogs();
    });

    /// <summary>
    /// Puts the player before a clown that one roll will beat, then rolls. It returns right after
    /// the click, so callers wait for the settlement themselves.
    /// </summary>
    static void BeatTheClown(PlayedGame game)
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // The piece stands on 121 with the way held up to 123; one number and one hit are
            // already on record.
            var state = FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!;
            (state.Node, state.HeldUpTo, state.ClownNumbers, state.ClownHits) = (121, 123, [1], 1);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyTreasureHunterGameButton");
        game.Click("Ledge/BtnRoll");
    }

    [Fact]
    public void A_chest_that_is_ready_has_a_sign_in_the_lobby_when_no_die_is_left() => PlayedGame.Run(Player, game =>
    {
        const string Sign = "LobbyTreasureHunterGameButton/RedPoint";
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var state = FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!;
            // With no dice left, the sign can only come from the box.
            state.Score = 0;
            state.Boxes.Add(new() { Type = TreasureHuntRules.Box + "A", End = call.Now + 15 * 60_000 });
        });
        game.Restart();
        game.CloseDialogs();
        Assert.False(game.Shows(Sign));
        game.Skip(TimeSpan.FromMinutes(15));
        // The clock has just passed the box's 15 minutes, so the sign counts that one box.
        Assert.Equal("1", game.Text(Sign));
    });

    /// <summary>An hour is 600 spins, and the hunt lasts four days.</summary>
    [Fact]
    public void The_dice_of_an_hour_a_day_reach_the_great_chest() => PlayedGame.Run(Player, game =>
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            var hunt = FeatureTable.Get<TreasureHuntEvent>();
            // Four days of 600 spins are 2400 spins, divided by the spins that earn a die: at 20
            // spins each that would be 120 dice.
            hunt.StateOf(call)!.Score = 4 * 600 / hunt.Rules(call).Earning!.Spins;
        });
        // Fetches the new score without a restart.
        Hunt.UpdateStatus();
        game.Settle();
        // Each pass takes one step through the manager. What a clown has left to collect goes
        // first, and only then comes a roll, for the clown if one is there and otherwise on the
        // map. A roll that is refused or fails ends the test.
        while (!Hunt.IsAtTheEnd)
        {
            if (Hunt.mClownEndData != null) Hunt.CheckClownTreasureBoxCollectEnd();
            else if (Hunt.mClownData?.reward != null) Hunt.TestClownTreasureBoxCollect(_ => { });
            else Assert.True(Hunt.mClownData != null
                ? Hunt.DoClownRollRequest(_ => { }, () => Assert.Fail())
                    : Hunt.DoMapRollRequest(_ => { }, () => Assert.Fail()));
            // The next step is chosen from the manager's state, which is settled only when the
            // request is done.
            game.Until(() => !Hunt.IsRequesting);
            game.CloseDialogs();
        }
    });
}
