/*
 * Plays lucky spins out of the album and checks which windows follow, above all that nothing
 * invites to spins once they are used up. Each test first opens the album and closes its dialogs,
 * so that the greeting pack is out of the way, and then sets spins or cards directly in the
 * server's state. OpenSpins fetches that state into the running game and leads to the spin window.
 * What happened is read from the open dialogs and from game.Met, the names of dialogs met so far.
 */
using Engine.Input;
using Events.Album;
using Events.Album.Spin;
using Game.Actions;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Album;

public sealed class SpentLuckySpinTests
{
    /// <summary>The lucky card has come while the reels turned, and its spins were played from the album.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void A_pack_invites_to_lucky_spins_only_while_there_are_any(int left, bool invites) => PlayedGame.Run(
        Seat.Seasoned with { Level = 55, Events = ["Album"] }, game =>
    {
        var album = BrixaCardGameManager.Instance;
        // The first visit opens the pack that greets the player.
        game.Click("BrixaCardGameButton");
        game.CloseDialogs();
        // Forgets the dialogs of the greeting pack, so that the checks at the end see just those
        // that the spin led to.
        game.Met.Clear();
        game.Server.Setup.Change(game.Uid, call =>
        {
            // One spin is played below, so 1 + left leaves the wanted rest: 2 go to 1 and the
            // invitation is due, 1 goes to 0 and it must stay away.
            var state = FeatureTable.Get<AlbumEvent>().StateOf(call)!;
            (state.LuckyCards, state.LuckySpins) = (state.LuckyCards + 1, 1 + left);
        });
        OpenSpins(game);
        game.Click("BrixaCardLuckySpinDialog/ContentPanel/BtnSpin");
        // Goes on when the game's own count has come down, not merely when the button was clicked.
        game.Until(() => album.Season.LuckySpinNum == left);
        game.Wait(5);
        game.CloseDialogs();
        // The spin has won a pack.
        Assert.Contains("BrixaCardAddCardBagDialog", game.Met);
        Assert.Equal(invites, game.Met.Contains(nameof(BrixaCardLuckyChallengeDoingDialog)));
    });

    /// <summary>Packs that lucky spins have won hold lucky cards, whose spins are played before they open.</summary>
    [Fact]
    public void Many_packs_invite_to_lucky_spins_only_while_there_are_any() => PlayedGame.Run(
        Seat.Seasoned with { Level = 55, Events = ["Album"] }, static game =>
    {
        var album = BrixaCardGameManager.Instance;
        game.Click("BrixaCardGameButton");
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<AlbumEvent>().StateOf(call)!.LuckySpins = 90);
        OpenSpins(game);
        // Repeats until no spin remains, as one round needn't use them all. Choosing later each
        // time leaves the won packs closed, so they pile up to be opened together.
        while (album.Season.LuckySpinNum > 0)
        {
            game.Click("BrixaCardLuckySpinDialog/ContentPanel/SpinAll");
            game.Click("BrixaCardLuckySpinAllDialog/ContentPanel/BtnAccept");
            game.Until(static () => BrixaCardGameManager.IsShowing<BrixaCardLuckySpinCreatJobDialog>());
            game.Wait(1);
            game.Click("BrixaCardLuckySpinCreatJobDialog/ContentPanel/BtnLater");
            game.Wait(1);
        }
        // Leaving the spin window with packs still waiting brings their dialog once more, and
        // accepting it now leads to the button that opens all.
        game.Click("BrixaCardLuckySpinDialog/ContentPanel/BtnClose");
        game.Wait(1.5);
        game.Click("BrixaCardLuckySpinCreatJobDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Shows("OpenAll/BtnOpenAll"));
        game.Wait(1);
        game.Click("OpenAll/BtnOpenAll");
        game.Until(() => game.Shows("BrixaCardOpenAllDialog"));
        game.Wait(2);
        // The packs may hold lucky cards, but with no spin left the window that shows their cards
        // must not offer the way to the spins.
        Assert.Equal((0, false),
            (album.Season.LuckySpinNum, game.Shows("BrixaCardOpenAllDialog/ContentPanel/BtnLuckySpin")));
    });

    [Fact]
    public void Packs_over_the_lucky_spin_lead_to_the_album_below_it() => PlayedGame.Run(
        Seat.Seasoned with { Level = 55, Events = ["Album"] }, static game =>
    {
        game.Click("BrixaCardGameButton");
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<AlbumEvent>().StateOf(call)!.LuckySpins = 8);
        OpenSpins(game);
        // Automatic spins end when the player wants all at once.
        game.Input.Press(game.Find("BrixaCardLuckySpinDialog/ContentPanel/BtnSpin"));
        // Held for 1.2 and then let go, so that the automatic spins are running when all are asked
        // for.
        game.Wait(1.2);
        game.Input.Release();
        game.Click("BrixaCardLuckySpinDialog/ContentPanel/SpinAll");
        game.Click("BrixaCardLuckySpinAllDialog/ContentPanel/BtnAccept");
        Assert.True(game.Within(5, BrixaCardGameManager.IsShowing<BrixaCardLuckySpinCreatJobDialog>));
        game.Click("BrixaCardLuckySpinCreatJobDialog/ContentPanel/BtnAccept");
        game.Click("OpenAll/BtnOpenAll");
        game.Click("BrixaCardOpenAllDialog/ContentPanel/BtnCheck");
        game.Wait(3);
        // The last entry is the dialog on top, so the album must be what the player sees and not
        // merely lie somewhere below.
        Assert.IsType<Events.Album.Book.BrixaCardsMainPanelDialog>(game.Dialogs[^1]);
    });

    [Fact]
    public void A_groups_prize_comes_after_the_challenge_that_its_pack_leads_to() => PlayedGame.Run(
        Seat.Seasoned with { Level = 55, Events = ["Album"] }, static game =>
    {
        game.Click("BrixaCardGameButton");
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var album = FeatureTable.Get<AlbumEvent>();
            // Group 0 has ten cards. Nine of them, 0 to 8, are set as owned, and the tenth goes
            // through GiveCard, so that it arrives as a won card that fills the group.
            album.StateOf(call)!.Counts = [.. album.StateOf(call)!.Counts.Select(static (_, card) => card < 9 ? 1 : 0)];
            album.GiveCard(call, 0, 9, "Win");
        });
        game.Restart();
        SlotEventPoint.OnCheckNewCardPackage();
        game.Click("ContentPanel/BtnLuckySpin");
        // The challenge is left by closing dialogs; the group's prize has to turn up among those
        // met by then.
        game.CloseDialogs();
        Assert.Contains("BrixaCardSingleGroupSettlementDialog", game.Met);
    });

    [Fact]
    public void A_hold_that_outlasts_the_last_spin_lets_the_window_close() => PlayedGame.Run(
        Seat.Seasoned with { Level = 55, Events = ["Album"] }, static game =>
    {
        game.Click("BrixaCardGameButton");
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
            FeatureTable.Get<AlbumEvent>().StateOf(call)!.LuckySpins = 1);
        OpenSpins(game);
        game.Click("BrixaCardLuckySpinDialog/ContentPanel/BtnSpin");
        game.Wait(1);
        // Pressed while the only spin is still running and never released, so the window has to
        // close under a held button.
        game.Input.Press(game.Find("BrixaCardLuckySpinDialog/ContentPanel/BtnSpin"));
        Assert.True(game.Within(6, () => !game.Shows("BrixaCardLuckySpinDialog")));
    });

    /// <summary>
    /// Expects a lobby without dialogs, in which the album's button can be clicked, and ends with
    /// the spin window open.
    /// </summary>
    static void OpenSpins(PlayedGame game)
    {
        // Callers have changed the state on the server without a restart, so the game has to ask
        // for it and settle before the album is opened, or it would show the old number of spins.
        BrixaCardGameManager.Instance.AskStock();
        game.Settle();
        game.Click("BrixaCardGameButton");
        game.Meet("BrixaCardsMainPanelDialog");
        game.Click("Ledge/BtnLuckySpin");
        game.Meet<BrixaCardLuckySpinDialog>();
    }
}
