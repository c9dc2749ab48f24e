/*
 * Plays whole sessions against a test server to check when the cards of a level-up and the prize
 * of a full card group are told. Server.Setup.Change puts the player one point short of the next
 * level or gives him cards, and a spin or a restart then brings that to the client. The tests read
 * game.Met, the names of the windows met so far, so the moment at which it is emptied decides what
 * counts.
 */
using Engine.Input;
using Events.Album.Packs;
using Game.Account;
using Game.Slots.Runtime;
using Server.Events.Album;
using Server.Features;

namespace Events.Tests.Album;

public sealed class WonCardsTests
{
    /// <summary>A level brings cards, which are told after it and after the machine that it has opened.</summary>
    [Fact]
    public void Who_leaves_for_a_new_machine_sees_the_levels_cards_in_the_lobby() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["BrixaCardGame"] }, static game =>
        {
            game.Enter();
            // Exp ends one below what Levels.Exp gives for level 30, so the next spin lifts him to
            // 31, which the wait below looks for.
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            game.StartSpin();
            game.Until(static () => UserProfile.Instance.lv == 31 && SlotController.MayAct);
            // Windows of the spin itself no longer count. Met isn't emptied again, so the cards
            // may come on either of the two ways home below.
            game.Met.Clear();
            game.Input.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Scene == "Lobby");
            game.Wait(8);
            game.CloseDialogs();
            // The album's welcome had this way home.
            game.Enter();
            game.GoToLobby();
            Assert.Contains("BrixaCardAddCardsDialog", game.Met);
        });

    /// <summary>A window that closes may open the packs that still wait for their notice.</summary>
    [Fact]
    public void Cards_that_a_window_has_shown_arent_told_again_in_the_corner() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["BrixaCardGame", "DailyMission", "MissionPass"] }, static game =>
        {
            game.Enter();
            // The album's welcome is opened there.
            game.GoToLobby();
            game.Enter();
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            game.StartSpin();
            game.Until(static () => UserProfile.Instance.lv == 31 && SlotController.MayAct);
            game.Click("MissionPanelInMachine/Panel/Daily");
            game.Meet("MissionMainPanelDialog");
            game.Back();
            game.Meet("BrixaCardAddCardsDialog");
            game.CloseDialogs();
            // The tip gets 20 seconds to open, since a short look could pass before it was due.
            Assert.False(game.Within(20, () => game.Stage.Root.GetBelow<SpinGetBrixaCardTipPanel>() is { open: true }));
        });

    /// <summary>
    /// The game was closed before the prize of a full group was told, and now the player goes home before its turn.
    /// </summary>
    [Fact]
    public void A_groups_prize_that_nobody_has_told_yet_comes_after_the_next_card() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["BrixaCardGame"] }, static game =>
        {
            game.Enter();
            game.GoToLobby();
            game.Server.Setup.Change(game.Uid, static call =>
            {
                var album = FeatureTable.Get<AlbumEvent>();
                for (var card = 0; card < 10; card++) album.GiveCard(call, 0, card, "Win");
                // ToList copies the keys, because taking events back can change the store that the
                // loop reads. With these packs gone, the ten cards leave only the group's prize to
                // tell, and the level brings the next card.
                foreach (var id in call.Player.Part("events").Keys.ToList())
                    if (id.StartsWith("album-pack", StringComparison.Ordinal)) ServerEvents.TakeBack(call, id);
                call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1;
            });
            game.Restart();
            game.Enter();
            game.Spin();
            game.Until(() => game.Stage.Root.GetBelow<SpinGetBrixaCardTipPanel>() is { open: true });
            game.GoToLobby();
            // The result is left unasserted, as this only gives a window time to come. Single then
            // fails without the prize's window and also when it comes twice.
            game.Within(20, () => game.Dialogs.Count > 0);
            Assert.Single(game.Met, "BrixaCardSingleGroupSettlementDialog");
        });

    /// <summary>It would be told on the way home.</summary>
    [Fact]
    public void A_groups_prize_reaches_who_always_ends_at_the_reels() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["BrixaCardGame"] }, static game =>
        {
            game.Server.Setup.Change(game.Uid, static call =>
            {
                for (var card = 0; card < 10; card++) FeatureTable.Get<AlbumEvent>().GiveCard(call, 0, card, "Win");
            });
            game.Enter();
            game.Restart(days: 1);
            // Read after the restart, so that coins which the new day may bring don't pass for the
            // prize.
            var coins = game.Coins;
            game.Meet("BrixaCardSingleGroupSettlementDialog");
            game.CloseDialogs();
            Assert.NotEqual(coins, game.Coins);
        });
}
