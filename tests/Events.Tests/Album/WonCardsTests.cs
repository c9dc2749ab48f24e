using Engine.Input;
using Events.Album.Packs;
using Game.Account;
using Game.Slots.Runtime;

namespace Events.Tests.Album;

public sealed class WonCardsTests
{
    /// <summary>A level brings cards, which are told after it and after the machine that it has opened.</summary>
    [Fact]
    public void Who_leaves_for_a_new_machine_sees_the_levels_cards_in_the_lobby() => PlayedGame.Run(
        Seat.Seasoned with { Level = 30, Events = ["BrixaCardGame"] }, static game =>
        {
            game.Enter();
            game.Server.Setup.Change(game.Uid,
                static call => call.Player.Exp = call.World.Levels.Exp(call.Player.Level) - 1);
            game.StartSpin();
            game.Until(static () => UserProfile.Instance.lv == 31 && SlotController.MayAct);
            game.Met.Clear();
            game.Input.Click("TopBar/Left/BtnHome");
            game.Until(() => game.Scene == "Lobby");
            game.Wait(8);
            game.CloseDialogs();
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
            Assert.False(game.Within(20, () => game.Stage.Root.GetBelow<SpinGetBrixaCardTipPanel>() is { open: true }));
        });
}
