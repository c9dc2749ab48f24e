/*
 * Plays one hunt from the first die to the great chest, in chapters whose order matters: a box won
 * by the magic is still held at the end and is paid after the hunt. Change sets the server's state
 * and lets the open board follow without a restart, and HopOnto uses this to land on a chosen
 * stone. Rest closes most steps: it waits until the next roll is possible and compares server,
 * manager and board, so a step that leaves them apart fails where it happens.
 */
using Events.TreasureHunt;
using Game.Account;
using Game.Data;
using Server.Events.TreasureHunt;
using Server.Features;
using Server.Requests;
using static Events.Tests.BoardGames;

namespace Events.Tests.TreasureHunt;

/// <summary>
/// From the first die to the great chest, past boxes, the magic and a clown, and back after the hunt's end.
/// </summary>
public sealed class TreasureHuntStory : StoryTest
{
    const string Board = nameof(TreasureHunterGameMainPanelDialog), Clown = nameof(TreasureHunterGameClownDialog);
    const string BoxAward = "TreasureHunterGameTreasureBoxAwardDialog";

    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["TreasureHunt"] };

    static TreasureHunterGameManager Hunt => TreasureHunterGameManager.Instance;
    static long Gems => UserProfile.Instance.gems;

    protected override void Play(PlayedGame game)
    {
        Earn(game);
        Roll(game);
        KeepBoxes(game);
        Conjure(game);
        BeatTheClown(game);
        Boost(game);
        ReachTheChest(game);
        ComeBackLater(game);
    }

    static void Earn(PlayedGame game)
    {
        // Just 0.05 short of the next whole die.
        game.EarnDice("TreasureHunterGame", () => Change(game, state => state.Score = 28.95));
        Open(game);
        game.Click("Top/BtnInfo");
        game.Meet("TreasureHunterGameInfoDialog");
        game.Meet(Board);
    }

    static void Roll(PlayedGame game)
    {
        game.Click("Ledge/BtnRoll");
        game.Wait(1.7);
        game.Picture("the first roll");
        Rest(game);
        Assert.InRange(Hunt.mNowNode, 1, 6);

        // The server is ahead: the board follows it, and the die isn't lost.
        var dice = Hunt.Score;
        // Goes round Change on purpose, so that the client isn't told and learns of the new place
        // from the answer to its roll.
        game.Server.Setup.Change(game.Uid, call => State(call).Node = 37);
        game.Click("Ledge/BtnRoll");
        game.Until(() => Hunt.mNowNode == 37);
        Rest(game);
        Assert.Equal(dice, Hunt.Score);

        // Closed in the middle of a move, it ends the move all the same.
        game.Click("Ledge/BtnRoll");
        game.Wait(0.5);
        // Closes the board itself, half a second into the move.
        game.Dialogs[0].ForceClose();
        game.Wait(2);
        Open(game);
        Assert.True(Hunt.mNowNode > 37);
        Rest(game);
    }

    static void KeepBoxes(PlayedGame game)
    {
        // Slots 0, 1 and 3 are taken, so the box on stone 8 goes into slot 2 and fills the last
        // place.
        Change(game, state => (state.Boxes, state.Collected) = ([Box(0, "B"), Box(1, "C"), Box(3, "A")], []));
        HopOnto(game, 8, picture: true);
        Rest(game);
        game.Click("Slot0/Box/LockPanel/TipImage/Text");
        game.Until(() => game.Shows("Slot0/Box/CountDownPanel"));

        HopOnto(game, 23);
        // No slot is free any more, so this box has to be bought on the spot and leaves the map.
        Buy(game, nameof(TreasureHunterGameMapGemsBoxDialog), 15);
        Assert.False(game.Shows("TreasureBoxA_23"));

        // The box costs 45 gems at the start of its countdown; after 44 minutes one gem is left to
        // pay, and two minutes more finish it.
        game.Skip(TimeSpan.FromMinutes(44));
        game.Wait(1);
        Assert.Equal(1, game.Number("Slot0/Box/CountDownPanel/BtnBuy/Text"));
        game.Skip(TimeSpan.FromMinutes(2));
        game.Click("Slot1/Box/LockPanel");
        game.Wait(1);
        game.Picture("chests on deck");
        game.Click("Slot0/Box/CollectPanel/BtnCollect");
        game.Wait(1.3);
        game.Picture("a chest opens");
        Above(game, BoxAward);
        Rest(game);
        // Slot 1 is counting down by now, so this lock asks for gems instead of starting.
        game.Click("Slot2/Box/LockPanel");
        Buy(game, nameof(TreasureHunterGameSlotGemsBoxDialog), 15);
        game.Click("Slot1/Box/CountDownPanel/BtnBuy");
        Buy(game, "UseGemsCommonDialog", 120);
        // Slot 0 was collected in time and slots 2 and 1 were bought, which leaves the untouched
        // box in slot 3.
        Assert.Equal([3], Enumerable.Range(0, 4).Where(slot => game.Shows($"Slot{slot}/Box")));
    }

    /// <summary>
    /// Buys through the given dialog and checks the balance. Gems inside the box count at once:
    /// with 100 gems, a price of 45 and 8 gems won, 63 must remain.
    /// </summary>
    static void Buy(PlayedGame game, string dialog, long price)
    {
        Above(game, dialog);
        var gems = Gems;
        game.Click(dialog + "/ContentPanel/BtnAccept");
        var held = (List<object?>)Above(game, BoxAward).qmAction!.para["reward"]!;
        var won = held.OfType<Dict>().Where(award => Equals(award["Type"], "Gems"))
            .Sum(award => Convert.ToInt64(award["Count"]));
        Assert.Equal(gems - price + won, Gems);
        Rest(game);
    }

    static void Conjure(PlayedGame game)
    {
        // At 10 the magic can be used, so the next roll completes it.
        Change(game, state => (state.Node, state.Magic) = (54, 9));
        game.Click("Ledge/BtnRoll");
        Until(game, () => game.Dialogs[^1] is TreasureHunterGameMagicBuffDialog);
        game.Wait(1.5);
        game.Meet<TreasureHunterGameMagicBuffDialog>();
        game.Click("Place/BtnAccept");
        game.Wait(1);
        Rest(game);
        // The two placed boxes must lie on the stones 55 to 78. The prefix has 13 characters, and
        // the stone's number follows it.
        Assert.Equal(2, game.Find("AwardsAhead").Parent!.Tree().Count(node => node.Name.StartsWith("TreasureBoxB_")
            && int.Parse(node.Name[13..]) is > 54 and < 79));

        // Empty slots make sure that the box won on stone 80 lands in slot 0, where its raised
        // type is read.
        Change(game, state => (state.Node, state.Magic, state.Placed, state.Boxes) = (72, 10, [], []));
        game.Click("Ledge/BtnMagic");
        game.Click("Raise/BtnAccept");
        game.Wait(1);
        Rest(game);
        game.Picture("raised chests");
        HopOnto(game, 80);
        Rest(game);
        Assert.Equal("TreasureHunterGameBoxC", Hunt.GetTreasureBoxCollectedBySotIndex(0)!.mTreasureBoxType);
    }

    static void BeatTheClown(PlayedGame game)
    {
        Change(game, state => state.Score = 30);
        HopOnto(game, 123, from: 118);
        Above(game, Clown);
        // The clown stops the piece on the way from 118 to 123; the move is finished after the
        // settlement.
        Assert.Equal(121, Hunt.mNowNode);
        // The number of rolls until a hit is left to chance. A tap has to wait until the last roll
        // is over.
        while (Hunt.mClownData!.nowIndex == 0)
        {
            game.Until(() => !game.Find(Clown + "/ContentPanel/BtnRoll")
                .Get<TreasureHunterGameClownRollButton>()!.IsRolling);
            game.Click(Clown + "/ContentPanel/BtnRoll");
            game.Wait(1.7);
        }
        game.Picture("a hit");

        game.Server.Setup.Give(game.Uid, TreasureHunterGameManager.TreasureHunterGameWishFortune, 10);
        // The fight must survive a killed client: the next roll brings the clown back.
        game.Restart(killed: true);
        Open(game);
        game.Click("Ledge/BtnRoll");
        Above(game, Clown);
        var gems = Gems;
        game.Click(Clown + "/ContentPanel/BtnAccept");
        game.Click("UseGemsCommonDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Shows("Settlement/ContentPanel/WishFortuneTag"));
        game.Wait(1);
        game.Picture("the clown's box");
        game.Click("Settlement/ContentPanel/BtnAccept");
        game.Until(() => Hunt.mNowNode == 123);
        // 30 gems are the price, and the box's five count twice under the fortune given above.
        Assert.Equal(gems - 30 + 2 * 5, Gems);
        Rest(game);
    }

    static void Boost(PlayedGame game)
    {
        // Without dice the roll button opens the offers instead of moving the piece.
        Change(game, state => state.Score = 0);
        game.Click("Ledge/BtnRoll");
        game.Meet("TreasureHunterGameBuffDialog");
        game.Pay("Offers/LuckyPower/ContentPanel/BtnAccept");
        game.Wait(2);
        Rest(game);
        HopOnto(game, 179);
        // The purchase brought 20 dice, and the hop by magic has used none. The stone's two dice
        // count double and are added once collected, which makes 24.
        Assert.Equal(20, Hunt.Score);
        Above(game, "TreasureHunterGameMapAwardDialog");
        Rest(game);
        Assert.Equal(20 + 2 * 2, Hunt.Score);
    }

    static void ReachTheChest(PlayedGame game)
    {
        Change(game, state => state.Node = 413);
        game.Wait(1);
        game.Picture("the last island");
        // The path has far more stones than this, so only a part of them may be active at a time.
        Assert.InRange(game.Find("PosNodePanel").Children.Count(stone => stone.Active), 18, 54);
        game.Click("Ledge/BtnRoll");
        Above(game, nameof(TreasureHunterGameFinalAwardDialog));
        var coins = game.Coins;
        game.Click("TreasureHunterGameFinalAwardDialog/ContentPanel/BtnAccept");
        game.Until(() => Hunt.mNowNode == 0);
        Rest(game);
        // Collecting pays 40 timely bonuses and puts the piece back to the start.
        Assert.Equal(coins + 40 * UserProfile.Instance.timelyBonus, game.Coins);
        // The map's boxes are set out again, while the box held in slot 0 since the magic is kept.
        Assert.True(game.Shows("TreasureBoxA_8") && game.Shows("Slot0/Box"));
    }

    static void ComeBackLater(PlayedGame game)
    {
        var coins = game.Coins;
        game.Restart(days: 20);
        game.Meet(BoxAward);
        game.Click(BoxAward + "/ContentPanel/BtnAccept");
        game.CloseDialogs();
        // The box still held when the hunt ended is paid out on return, here with 8 timely
        // bonuses.
        Assert.Equal(coins + 8 * UserProfile.Instance.timelyBonus, game.Coins);
        game.Restart(days: 8);
        Open(game);
        // The next hunt starts with empty slots.
        Assert.False(game.Shows("Slot0/Box"));
        Rest(game);
    }

    /// <summary>By the magic, which is the one way to choose where the piece lands.</summary>
    static void HopOnto(PlayedGame game, int node, int? from = null, bool picture = false)
    {
        // Starts two stones before the goal unless told otherwise: for stone 8 the piece stands on
        // 6 and Candidate_2 is tapped, while from 118 to 123 it is Candidate_5.
        Change(game, state => (state.Node, state.Magic) = (from ?? node - 2, 10));
        game.Click("Ledge/BtnMagic");
        game.Wait(1.5);
        game.Click("Pick/BtnAccept");
        game.Wait(1);
        if (picture) game.Picture("pick a stone");
        game.Click($"Candidate_{node - Hunt.mNowNode}/Button");
        game.Wait(0.5);
    }

    static void Open(PlayedGame game)
    {
        game.CloseDialogs();
        game.Click("LobbyTreasureHunterGameButton");
        game.Meet(Board);
    }

    /// <summary>Until the next roll can be made; then board, manager and server must agree.</summary>
    static void Rest(PlayedGame game)
    {
        Until(game, () => !Hunt.IsRequesting && game.Dialogs.Count == 1 && !game.Shows("Ledge/Block"));
        game.Wait(0.6);
        // Dice are compared as whole numbers, since the score carries a fraction that the button
        // doesn't show. The server's node is checked twice, against the manager and against the
        // board.
        game.Server.Setup.Change(game.Uid, call => Assert.Equal(
            (call.Player.Coins, call.Player.Gems, (int)State(call).Score, State(call).Node, State(call).Node),
            (game.Coins, Gems, (int)game.Number("Ledge/BtnRoll/Count/Text"), Hunt.mNowNode, Hunt.Board!.nowNodeIndex)));
    }

    static HeldBox Box(int slot, string type) => new() { Slot = slot, Type = TreasureHuntRules.Box + type };
    static TreasureHuntState State(Call call) => FeatureTable.Get<TreasureHuntEvent>().StateOf(call)!;

    static void Change(PlayedGame game, Action<TreasureHuntState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(State(call)));
        // The client takes up the changed state here, with the board left open.
        Hunt.UpdateStatus();
        game.Settle();
    }
}
