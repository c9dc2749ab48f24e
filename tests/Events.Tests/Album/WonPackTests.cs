/*
 * Brings a bingo card or a travel landmark to one step before its prize and checks that the
 * promised card packs open once the prize is accepted. Each test hands its own steps to Play,
 * which opens older packs first, runs the steps up to the prize's window, and then collects and
 * checks. The steps must therefore end with that window on top.
 */
using Events.Album;
using Events.Bingo;
using Events.Travel;
using Game.Actions;
using Server.Events.Bingo;
using Server.Events.Travel;
using Server.Features;

namespace Events.Tests.Album;

/// <summary>The cards that a prize has promised open when it has been collected, as those of a purchase do.</summary>
public sealed class WonPackTests
{
    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(6)]
    public void A_bingo_levels_cards_open_after_its_prize(int level) => Play("Bingo", game =>
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            // The first four numbers, 0 to 3, count as called. The wild ball on Cell_4 below adds
            // the fifth, which ends the level and brings the prize's window.
            var state = FeatureTable.Get<BingoEvent>().StateOf(call)!;
            (state.Level, state.CardOfLevel, state.WildBalls) = (level, level, 3);
            (state.Card.Called, state.Card.Chests) = (state.Card.Numbers[..4], []);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyBingoGameButton");
        game.Meet<BingoGameLevelAwardDialog>();
        game.Click($"Level_{level}/CommonPanel_1/BtnPlay");
        game.Wait(2.5);
        game.Meet<BingoGameMainPanelDialog>();
        game.Click("WildPanel/Animation/BtnStart");
        game.Click("Cell_4/Animation/Button");
        game.Until(() => game.Dialogs[^1] is BingoGameLevelSwitchDialog);
        game.Meet<BingoGameLevelSwitchDialog>();
    });

    [Theory]
    [InlineData(2, 170)]
    [InlineData(4, 400)]
    public void A_landmarks_cards_open_after_its_prize(int level, int bricks) => Play("FantacyTravelGame", game =>
    {
        game.Server.Setup.Give(game.Uid, "WinnerClub", 7);
        game.Server.Setup.Change(game.Uid, call =>
        {
            // The server's state is written directly, and the restart below makes the client load
            // it. Level 2 starts with 170 bricks and level 4 with 400.
            var state = FeatureTable.Get<TravelEvent>().StateOf(call)!;
            (state.Level, state.Node, state.Material, state.SouvenirAt) = (level, 5, bricks, [0, 0, 0, 0]);
        });
        game.Restart();
        game.CloseDialogs();
        game.Click("LobbyFantacyTravelGameButton");
        game.Meet<FantacyTravelGameNodeAwardDialog>();
        game.Click("FantacyTravelGameNodeAwardDialog/ContentPanel/BtnAccept");
        game.Until(() => game.Dialogs[^1] is FantacyTravelGameLevelAwardDialog);
        game.Meet<FantacyTravelGameLevelAwardDialog>();
    });

    /// <summary>Collects the prize to which the steps have led, and looks for its cards.</summary>
    static void Play(string feature, Action<PlayedGame> steps) => PlayedGame.Run(
        Seat.Seasoned with { Level = 330, Events = ["Album", "WinnerClub", feature] }, game =>
    {
        // Packs that the player already has are opened and closed here, else their cards could
        // pass for those of the prize.
        SlotEventPoint.OnCheckNewCardPackage();
        game.CloseDialogs();
        steps(game);
        // Only windows that come after the tap on the prize may prove that its cards were shown.
        game.Met.Clear();
        game.Click("ContentPanel/BtnAccept");
        game.Wait(2);
        game.CloseDialogs();
        game.Wait(3);
        Assert.Contains(game.Met, static name => name.StartsWith("BrixaCardAdd", StringComparison.Ordinal));
        // A window alone could leave a second pack behind, so the manager's list must be empty
        // too.
        Assert.Empty(BrixaCardGameManager.Instance.Packs);
    });
}
