/*
 * Uses wild cards, which let the player choose a missing card, and checks what happens around that
 * choice: the next wild card's offer, the order of the windows, and the end of the season. The
 * first two tests leave chosen gaps in the server's card counts, give wild cards, restart and let
 * the album bring up the choice. The last one opens a wild card directly, shortly before the
 * season ends.
 */
using Events.Album;
using Events.Album.Wild;
using Game.Core;
using Server.Economy;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Album;

public sealed class WildCardTests
{
    static readonly Seat Collector = Seat.Seasoned with { Level = 90, Events = ["Album"] };

    /// <summary>
    /// Kept wild cards show one after the other, or lie on each other. What one has just given isn't offered as missing
    /// by the next, which would be spent on a spare.
    /// </summary>
    [Fact]
    public void The_next_wild_card_knows_what_the_last_has_given() => PlayedGame.Run(Collector, game =>
    {
        // The rules and the season's first pack come before.
        game.Click("BrixaCardGameButton");
        // Closing a dialog can bring the next, so the loop goes on until none has appeared for a
        // while.
        game.Wait(3);
        while (game.Within(2, () => game.Dialogs.Count > 0)) game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var state = FeatureTable.Get<AlbumEvent>().StateOf(call)!;
            // With ten cards to a group these gaps are Card0_0, Card0_1, Card5_5 and Card5_6. Four
            // gaps for three wild cards leave each of them a real choice.
            state.Counts = [.. state.Counts.Select(static (_, card) => card is 0 or 1 or 55 or 56 ? 0 : 1)];
            foreach (var kind in new[] { "Ordinary", "Ordinary", "Super" })
                Awards.Give(call, [Awards.Of(kind + "WildCard", 1)]);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("BrixaCardGameButton");
        string[] missing = ["Card5_5", "Card0_1", "Card0_0", "Card5_6"];
        for (var given = 0; given < 3; given++)
        {
            game.Until(() => game.Dialogs is [.., BrixaCardWildDialog], 30);
            game.Wait(1);
            // The list is in the order in which the cards are picked, so its rest is what must
            // still be offered: after one pick Card0_1, Card0_0 and Card5_6. Where keeps that
            // order, which lets the two sequences be compared directly.
            Assert.Equal(missing[given..], missing.Where(game.Shows));
            game.Click(missing[given] + "/Card/BrixaCardItem");
            game.Click("BtnWildCard");
            game.Until(() => game.Dialogs is [.., Events.Album.Packs.BrixaCardAddCardsDialog]);
            game.Wait(4);
            game.Click("BrixaCardAddCardsDialog/BtnClose");
        }
    });

    [Fact]
    public void A_groups_prize_comes_after_the_card_that_fills_it() => PlayedGame.Run(Collector, static game =>
    {
        game.Click("BrixaCardGameButton");
        game.Wait(3);
        game.CloseDialogs();
        game.Server.Setup.Change(game.Uid, static call =>
        {
            var album = FeatureTable.Get<AlbumEvent>().StateOf(call)!;
            // Card 0 is the last gap of its group. Card 25 belongs to another one and stays
            // missing, so that the second wild card still has something to give.
            album.Counts = [.. album.Counts.Select(static (_, card) => card is 0 or 25 ? 0 : 1)];
        });
        game.Server.Setup.Give(game.Uid, "OrdinaryWildCard", 2);
        game.Restart();
        game.CloseDialogs();
        game.Click("BrixaCardGameButton");
        game.Until(() => game.Dialogs is [.., BrixaCardWildDialog]);
        game.Wait(1);
        // Cleared right before the choice, because the check at the end compares the whole
        // sequence: the card, the group's prize, then the next wild card.
        game.Met.Clear();
        game.Click("Card0_0/Card/BrixaCardItem");
        game.Click("BtnWildCard");
        game.Wait(5);
        game.CloseDialogs();
        Assert.Equal(["BrixaCardAddCardsDialog", "BrixaCardSingleGroupSettlementDialog", "BrixaCardNewWildDialog"],
            game.Met);
    });

    [Fact]
    public void A_wild_card_that_lies_open_waits_for_the_next_season() => PlayedGame.Run(Collector, static game =>
    {
        game.Skip(BrixaCardGameManager.Instance.GetExpireDateTime() - ServerTime.Now - TimeSpan.FromMinutes(1));
        game.Server.Setup.Give(game.Uid, "SuperWildCard", 1);
        game.Restart();
        game.CloseDialogs();
        BrixaCardGameManager.OpenWild(BrixaCardGameManager.WildCards[0]);
        game.Meet("BrixaCardNewWildDialog");
        // One of the frames that follow falls on the very end.
        game.Settle();
        // The remaining time is worked out again, since the clock has moved since the first skip.
        // It stops one second short, and the wait of 2 carries the open dialog over the end.
        game.Skip(BrixaCardGameManager.Instance.GetExpireDateTime() - ServerTime.Now - TimeSpan.FromSeconds(1));
        game.Wait(2);
        Assert.DoesNotContain(game.Dialogs, static dialog => dialog is BrixaCardWildDialog);
        // The dialog is gone, but the wild card wasn't spent with it.
        Assert.Single(BrixaCardGameManager.WildCards);
    });
}
