/*
 * Checks how chests of the trip are announced when free chests, spins, purchases and slow answers
 * overlap, and what becomes of bricks that the last bar can't hold. Play seats a club member at a
 * machine, Bring fixes which chest the next draw yields, and Told gathers the announcements. The
 * server's state is changed first and the client is then played through its own buttons, so a
 * wrong order of answers shows in the dialogs' texts.
 */
using Engine.Input;
using Events.Travel;
using Game.Account;
using Game.Dialogs;
using Server.Events.Travel;
using Server.Features;

namespace Events.Tests.Travel;

public sealed class ChestTests
{
    /// <summary>The free one is rare or epic; the spin that is tapped meanwhile brings a common one.</summary>
    [Fact]
    public void A_chest_that_waits_for_a_spin_is_told_by_its_own_name() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["FantacyTravelGame", "WinnerClub"], Seed = 2 }, static game =>
        {
            game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
            // A ten-thousandth short of a whole chest, so that the next spin brings one.
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<TravelEvent>().StateOf(call)!.Score = 0.9999);
            game.Restart();
            game.Enter();
            FantacyTravelGameManager.Instance.OpenIndieGameMainPanelDialog();
            game.Meet<FantacyTravelGameMainDialog>();
            game.Wait(1);
            // Slow answers keep the free chest's request under way while the board is closed and
            // the spin is tapped.
            game.Lag = static () => (60, 60);
            game.Input.Click(game.Find("FreeBox/OpenBtn"));
            game.Wait(0.25);
            game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
            game.Until(() => game.Dialogs.Count == 0);
            game.Input.Click(game.Find("BottomBar/BtnSpin"));
            game.Until(static () => FantacyTravelGameManager.Instance.newBox is { Length: > 1 });
            // Kept before the dialog opens, since the spin's chest could replace the name; the
            // dialog writes it in capitals.
            var free = FantacyTravelGameManager.Instance.newBox.ToUpperInvariant();
            game.Until(() => game.Shows("FantacyTravelGameCollectBoxDialog"));
            Assert.Equal($"+1 {free} CHESTS", game.Text("FantacyTravelGameCollectBoxDialog/ContentPanel/AddChests"));
        });

    /// <summary>The free one is opened while the reels run that bring another.</summary>
    [Fact]
    public void A_spins_chest_keeps_its_name() => Play(static game =>
    {
        // The two types differ on purpose: were the names mixed up, the texts below would show it.
        Bring(game, "Epic", free: "Rare", spins: 10);
        game.Input.Click(game.Find("BottomBar/BtnSpin"));
        game.Wait(0.3);
        game.Input.Click(game.Find("SlotFantacyTravelGameButton"));
        game.Wait(1);
        game.Input.Click(game.Find("FreeBox/OpenBtn"));
        // The free chest is told first, although the spin began before it was opened.
        Assert.Equal(["+1 RARE CHESTS", "+1 EPIC CHESTS"], Told(game, 60));
    });

    [Fact]
    public void Chests_of_automatic_spins_are_told_once_by_the_best() => Play(static game =>
    {
        Bring(game, "Epic", free: "Rare", spins: 1);
        var spins = UserProfile.Instance.spinCount;
        game.Machine.autoRun = true;
        game.Input.Click("BottomBar/BtnSpin");
        // Set again after the tap, so that the automatic run goes on even if the tap has ended it.
        game.Machine.autoRun = true;
        Run(12);
        // The epic chest has been won by now, so a later rare one must not take its place in the
        // announcement.
        Bring(game, "Rare", free: "Rare", spins: 1);
        // Counted from the same start as the first run: 25 in all, which is 13 more and not 25
        // more.
        Run(25);
        game.Machine.autoRun = false;
        // The next that he wins himself brings them up.
        game.SpinUntil(() => game.Dialogs.LastOrDefault() is FantacyTravelGameCollectBoxDialog);
        Assert.Equal(["+1 EPIC CHESTS"], Told(game, 5));

        void Run(int count) => game.Until(() =>
        {
            game.Answer();
            return UserProfile.Instance.spinCount >= spins + count;
        }, 1000);
    });

    [Fact]
    public void A_purchase_tells_which_chest_it_has_brought() => Play(static game =>
    {
        game.Buy("Shop_19_99");
        game.Meet<FantacyTravelGameCollectBoxDialog>();
        Assert.Equal("+1 LEGENDARY CHESTS", game.Text("FantacyTravelGameCollectBoxDialog/ContentPanel/AddChests"));
    });

    /// <summary>The bricks that finished the last landmark may be more than its bar holds.</summary>
    [Fact]
    public void A_chest_sells_none_of_the_points_at_hand() => Play(static game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // The first entry of Boxes is the common chest, the one that is opened below.
            var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
            (state.Level, state.Material, state.Boxes, state.FinalPaid) = (6, 3000, [1, 0, 0, 0], true);
        });
        FantacyTravelGameManager.Instance.OpenBox("Common", static _ => { });
        game.Until(static () => FantacyTravelGameManager.Instance.IsMax);
        // The bar ends at 1500, yet the 3000 at hand stay whole: the excess isn't cut off or
        // turned into coins.
        Assert.Equal(3000, FantacyTravelGameManager.Instance.mNodeMaterial);
    });

    /// <summary>The last bar is nearly full, so most of the bricks are paid as coins.</summary>
    /// <param name="seconds">After the tap; the answer takes two.</param>
    [Theory]
    [InlineData(0.25)]
    [InlineData(3)]
    public void Coins_for_spare_bricks_count_as_soon_as_the_board_cant_show_them(double seconds) => Play(game =>
    {
        game.Server.Setup.Change(game.Uid, static call =>
        {
            // Of 1500 bricks 1495 are there, so the epic chest in the third place can add five and
            // the rest becomes coins.
            var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
            (state.Level, state.Node, state.Material, state.Boxes, state.FinalPaid) = (6, 1, 1495, [0, 0, 1, 0], true);
        });
        game.Restart();
        game.CloseDialogs();
        var coins = game.Coins;
        FantacyTravelGameManager.Instance.OpenIndieGameMainPanelDialog();
        var board = game.Meet<FantacyTravelGameMainDialog>();
        game.Wait(1);
        // The answer now takes two seconds: 0.25 closes the board before it comes, 3 closes it
        // afterwards.
        game.Lag = static () => (60, 60);
        game.Input.Click(game.Find("Panel/Epic"));
        game.Wait(seconds);
        board.Close();
        game.Until(() => game.Coins > coins && board.Destroyed);
        // Gives the top bar time to finish counting up before its text is compared.
        game.Wait(2.5);
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
        // Forgets the dialogs met so far, so the last check is about the reopened board alone: the
        // coins must not be announced there.
        game.Met.Clear();
        game.CloseDialogs();
        FantacyTravelGameManager.Instance.OpenIndieGameMainPanelDialog();
        game.Meet<FantacyTravelGameMainDialog>();
        game.Wait(5);
        Assert.DoesNotContain(nameof(FantacyTravelCollectCoinsDialog), game.Met);
    });

    static void Play(Action<PlayedGame> story) => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["FantacyTravelGame", "WinnerClub"] }, game =>
        {
            // Membership is given on the server, and the restart lets the client load it before
            // the story begins.
            game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
            game.Restart();
            game.Enter();
            story(game);
        });

    static void Bring(PlayedGame game, string spun, string free, double spins) =>
        game.Server.Setup.Change(game.Uid, call =>
        {
            var travel = FeatureTable.Get<TravelEvent>();
            // One type gets the weight 1 and the others 0, so the draw has a single outcome, for
            // spun and free chests separately. The weights hold until the next call sets them
            // anew.
            foreach (var box in travel.Rules(call).Boxes)
                (box.Weight, box.FreeWeight) = (box.Type == spun ? 1 : 0, box.Type == free ? 1 : 0);
            travel.Rules(call).Spins = spins;
            travel.StateOf(call)!.Score = 0.9999;
        });

    /// <summary>
    /// Plays on for the given time, to its end even if nothing opens, and returns the announcements
    /// in the order they appeared.
    /// </summary>
    static List<string> Told(PlayedGame game, double seconds)
    {
        var (told, last) = (new List<string>(), (UIDialog?)null);
        for (var end = game.Stage.Clock.Time + seconds; game.Stage.Clock.Time < end; game.Step())
        {
            // Compared by instance: a dialog that stays open over several steps is noted once,
            // while a new one with the same text counts again.
            if (game.Dialogs.LastOrDefault() is FantacyTravelGameCollectBoxDialog box && box != last)
                told.Add(game.Text((last = box).Node.Name + "/ContentPanel/AddChests"));
            game.Answer();
        }
        return told;
    }
}
