/*
 * Plays a whole round of the adventure in one game, then lets the next run out so that its
 * leftover award is paid. The steps in Play depend on their order, as each begins at the level and
 * dialog where the one before has stopped. Change sets the server's state to skip long stretches
 * and has the game's manager take it over; Enter, Search and Respin then go on by clicks.
 * AssertBooksAgree compares the server with the game once coins or picks have moved.
 */
using Events.PickAdventure;
using Game.Dialogs;
using Server.Events.PickAdventure;
using Server.Features;

namespace Events.Tests.PickAdventure;

/// <summary>A round from the first key to the royal treasure, with the pharaoh and the respins on the way.</summary>
public sealed class PickAdventureStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["SecPickGame"] };

    static SecPickGameManager Tomb => SecPickGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        EarnKeys(game);
        FinishFirstLevel(game);
        MeetThePharaoh(game);
        PlayRespinsOverARestart(game);
        FinishTheRound(game);

        // The round ends over the last level's chest, which takes the royal treasure along.
        Change(game, state => (state.Level, state.Node) = (7, 7));
        game.Restart(days: 28);
        game.Meet("SecPickGameLeftAwardDialog");
        // Read after the dialog has come and before it is accepted, so that only this award lies
        // between the two balances.
        var before = game.Coins;
        game.Click("SecPickGameLeftAwardDialog/ContentPanel/BtnAccept");
        game.Wait(2);
        game.Settle();
        Assert.Equal(before + (20 + 60) * Game.Account.UserProfile.Instance.timelyBonus, game.Coins);
        AssertBooksAgree(game);
        // The next round starts at the first level with six keys, whatever the old one had left.
        Assert.Equal((1, 6f), (Tomb.mNowLevel, Tomb.Score));
    }

    static void EarnKeys(PlayedGame game)
    {
        // Leaves 0.05 to the next whole number, so that a few spins are enough to cross it.
        Change(game, state => state.Score = 28.95);
        game.Enter();
        game.SpinUntil(() => game.Met.Contains("SecPickGameKeyOverSpinCountDialog"));
        game.GoToLobby();
        game.Do("OpenSecPickGameDialog", new() { ["Type"] = "Activity" });
        game.Meet<SecPickGameActivityDialog>();
        game.Click("ContentPanel/BtnAccept");
        game.Meet<SecPickGameMainPanelDIalog>();
        game.Click("Level2/LockPanel");
        Assert.Equal("Finish level 1 first", game.Text("Level2/LockPanel/Tip/Animation/Text"));
        game.Wait(0.3);
        game.Picture("locked");
        game.Click("Level2/BtnAward");
        game.Wait(0.6);
        game.Picture("an award");
        // The main panel must be met again after each dialog, because the next door is a button on
        // it.
        foreach (var (door, dialog) in new[] { ("Top/BtnInfo", "Info"), ("Top/Keys", "Buff"),
            ("Ledge/BtnDash", "Dash") })
        {
            game.Click(door);
            game.Meet($"SecPickGame{dialog}Dialog");
            game.Meet<SecPickGameMainPanelDIalog>();
        }
    }

    static void FinishFirstLevel(PlayedGame game)
    {
        // Five cats are in stock for this level. MeetThePharaoh shows what happens without one: a
        // find of -1 brings up the offer to buy a cat.
        Change(game, state => (state.Cats, state.Addition) = (5, 0.2));
        Enter(game, 1);
        Search(game, pictures: true);
        Assert.Equal((2, 2), (Tomb.mNowLevel, Tomb.GetSymbolMap()!.Count));
        game.Picture("on to the second level");
    }

    static void MeetThePharaoh(PlayedGame game)
    {
        // The second urn holds the pharaoh (-1) and no cat is left, so entering the level leads
        // straight to the offer.
        Change(game, state => (state.Node, state.Cats, state.Picks) = (3, 0, [2, -1, 0, 0]));
        game.Click("Level2/DoingPanel/BtnAccept");
        game.Meet<SecPickGameBuyACatDialog>();
        game.Click("BtnGiveUp");
        game.Wait(1);
        game.Picture("given up");
        // Giving up costs the way made so far: from the third room he is back in the first of
        // four, which has no fourth urn.
        game.Until(() => game.Text("Ledge/Room") == "1/4");
        Assert.False(game.Shows("Items/Item4"));

        // The pharaoh is at index 2 this time, which is Item3 on the screen.
        Change(game, state => (state.Node, state.Picks) = (4, [0, 2, -1, 0, 0]));
        Reopen(game);
        game.Click("Level2/DoingPanel/BtnAccept");
        game.Meet<SecPickGameBuyACatDialog>();
        game.Pay("Offer/ContentPanel/BtnAccept");
        game.Until(() => game.Met.Contains("PurchaseAwardSuccessDialog"));
        Until(game, () => game.Shows("Item3/RightTargetPanel"));
        game.Picture("a cat");
        game.Wait(3);
        // The cat that was bought is used up at once on the waiting pharaoh: none is left, and the
        // way is free.
        Assert.Equal((0, false), (Tomb.mCatCount, Tomb.IsBlocked));
        game.Meet<SecPickGameLevelDIalog>();
        game.Click("Ledge/Cats");
        game.Meet("SecPickGameCatDialog");
        game.Meet<SecPickGameLevelDIalog>();
        Search(game);
    }

    static void PlayRespinsOverARestart(PlayedGame game)
    {
        game.Meet<SecPickGameRespinDialog>();
        game.Click("SpinPanel/BtnSpin");
        game.Wait(4);
        game.Picture("respins");
        game.Settle();
        // Taken after Settle, when the server has heard of the spin. The killed game must come
        // back with the same symbols and spins left.
        var (held, left) = (Tomb.GetSymbolMap()!.Count, Tomb.leftSpin);
        Reopen(game);
        Assert.Equal((held, left), (Tomb.GetSymbolMap()!.Count, Tomb.leftSpin));
        Respin(game);
        Enter(game, 4);

        Change(game, state => state.Level = 5);
        Reopen(game);
        Enter(game, 5);

        // A full grid: the grand jackpot is paid once, with everything else.
        Change(game, state => (state.Level, state.Held) = (6, [.. Enumerable.Repeat(3, 14), 4]));
        Reopen(game);
        // Each 3 pays one timely bonus, so fourteen make 14; the 4 adds 2 and the full grid 50,
        // which is 66 in all, give or take 20 coins.
        Assert.Equal((14 + 2 + 50) * Game.Account.UserProfile.Instance.timelyBonus, Respin(game), 20.0);
    }

    /// <summary>
    /// Plays the respins to their end and returns what they paid, after checking that the balance
    /// grew by just that.
    /// </summary>
    static long Respin(PlayedGame game)
    {
        var (dialog, before) = (game.Meet<SecPickGameRespinDialog>(), game.Coins);
        game.Click("SpinPanel/BtnSpin");
        // The dialog's winCoins stays at 0 until the symbols are counted, so it tells when the
        // last respin is over.
        game.Until(() => dialog.winCoins > 0, 200);
        game.Wait(3);
        game.Picture("counted");
        game.Meet("SecPickGameRespinEndDialog");
        Until(game, () => game.Dialogs[^1] is SecPickGameMainPanelDIalog);
        game.Wait(4);
        Assert.Equal(before + dialog.winCoins, game.Coins);
        AssertBooksAgree(game);
        return dialog.winCoins;
    }

    static void FinishTheRound(PlayedGame game)
    {
        Change(game, state => (state.Node, state.Cats, state.Picks) = (6, 1, [0, 0, 0, 0, 0, 0]));
        Enter(game, 7);
        Search(game);
        game.Meet<SecPickGameFinalAwardDialog>();
        game.Click("ContentPanel/BtnAccept");
        game.Wait(4);
        Assert.Equal(1, Tomb.mNowLevel);
        AssertBooksAgree(game);
        game.CloseDialogs();
        // Met covers the whole story up to here, so three is the total of jackpot picks, not only
        // of those since the last dialog.
        Assert.Equal(3, game.Met.Count(name => name == "PickBonusGameWinDialog"));
    }

    static void Reopen(PlayedGame game)
    {
        game.Restart(killed: true);
        game.Click("LobbySecPickGameButton");
    }

    static void Enter(PlayedGame game, int level)
    {
        game.Meet<SecPickGameMainPanelDIalog>();
        game.Click($"Level{level}/DoingPanel/BtnAccept");
        game.Meet<SecPickGameLevelDIalog>();
    }

    /// <summary>Opens urns until the level is done, and collects its award.</summary>
    static void Search(PlayedGame game, bool pictures = false)
    {
        while (!Tomb.CheckLevelAward())
        {
            // Urns are numbered from 1 and a shut one is 0: for [2, -1, 0, 0] the index 2 gives
            // Item3. The list is read anew for each pick, as a find can lead to another room.
            game.Click($"Item{Tomb.GetmNowPickDataList().IndexOf(0) + 1}/Animation/LockPanel/BtnPick");
            game.Wait(1.8);
            if (pictures) game.Picture("a find");
            game.Wait(1.5);
            // Waits until another pick is allowed and no dash dialog lies on top, or until the
            // level is done, when no further pick will come.
            Until(game, () => !Tomb.mDisablePick && game.Dialogs[^1] is not SecPickGameDashDialog
                || Tomb.CheckLevelAward());
            AssertBooksAgree(game);
        }
        Until(game, () => game.Dialogs[^1] is SecPickGameLevelAwardDialog);
        game.Meet<SecPickGameLevelAwardDialog>();
        // Must be worked out before the click, since accepting moves the level on and with it the
        // award that the manager names.
        var promised = game.Coins + Tomb.GetNowLevelAwardListNode()![0].GetCountInLongType();
        game.Click("ContentPanel/BtnAccept");
        Until(game, () => game.Dialogs[^1] is SecPickGameMainPanelDIalog);
        game.Wait(5);
        Assert.True(ShowingUIDialog.IsShowing);
        Assert.Equal(promised, game.Coins, 2.0);
        AssertBooksAgree(game);
    }

    /// <summary>Leaves what opens above the adventure meanwhile.</summary>
    static void Until(PlayedGame game, Func<bool> condition) => game.Until(() =>
    {
        // Dialogs of the adventure are left alone, as the condition may be waiting for them;
        // anything else on top is answered and the condition tried again. At least one dialog must
        // be open.
        if (condition()) return true;
        if (game.Dialogs[^1] is not SecPickGamePlace) game.Answer();
        return false;
    });

    /// <summary>
    /// Changes the server's state first, then lets the manager update and settle, so that the next
    /// line already sees both sides alike.
    /// </summary>
    static void Change(PlayedGame game, Action<PickAdventureState> change)
    {
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<PickAdventureEvent>().StateOf(call)!));
        Tomb.UpdateStatus();
        game.Settle();
    }

    /// <summary>
    /// The server keeps fractions of a key and the game shows whole ones, so the score is cut
    /// before comparing: 28.95 counts as 28.
    /// </summary>
    static void AssertBooksAgree(PlayedGame game) => game.Server.Setup.Change(game.Uid, call =>
    {
        var state = FeatureTable.Get<PickAdventureEvent>().StateOf(call)!;
        Assert.Equal((call.Player.Coins, (int)state.Score, state.Cats, state.Level, state.Node),
            (game.Coins, Tomb.GetGameCardCount(), Tomb.mCatCount, Tomb.mNowLevel, Tomb.mNowNode));
    });
}
