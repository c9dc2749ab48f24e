using Engine.Input;
using Events.Travel;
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
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<TravelEvent>().StateOf(call)!.Score = 0.9999);
            game.Restart();
            game.Enter();
            FantacyTravelGameManager.Instance.OpenIndieGameMainPanelDialog();
            game.Meet<FantacyTravelGameMainDialog>();
            game.Wait(1);
            game.Lag = static () => (60, 60);
            game.Input.Click(game.Find("FreeBox/OpenBtn"));
            game.Wait(0.25);
            game.Input.Click(game.Dialogs[^1].BtnClose!.Node);
            game.Until(() => game.Dialogs.Count == 0);
            game.Input.Click(game.Find("BottomBar/BtnSpin"));
            game.Until(static () => FantacyTravelGameManager.Instance.newBox is { Length: > 1 });
            var free = FantacyTravelGameManager.Instance.newBox.ToUpperInvariant();
            game.Until(() => game.Shows("FantacyTravelGameCollectBoxDialog"));
            Assert.Equal($"+1 {free} CHESTS", game.Text("FantacyTravelGameCollectBoxDialog/ContentPanel/AddChests"));
        });
}
