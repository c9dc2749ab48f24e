using Game.Account;
using Game.Slots.Data;
using Support.Machines;

namespace Themes.Tests.Locks;

/// <summary>
/// He also leaves while a reel is held, and finds it at its bet, even after a kill. He may lower a bet that he can't
/// pay.
/// </summary>
public sealed class Vuvir100IStory() : MachineStory("Vuvir100I")
{
    protected override void Play(PlayedGame game)
    {
        base.Play(game);
        game.Enter(Name);
        var bet = UserProfile.Instance.currentBetNumber;
        // They would use up the stops.
        SlotServices.Current.ThrownAway = 0;
        Stops.Always("Raccoon;Bar1;Blank");
        game.Spin();
        game.Click("TopBar/Left/BtnHome");
        game.Until(() => game.Scene == "Lobby");
        game.Enter(Name);
        game.Picture("held: opened again");
        Holds(true);
        Stops.Always("*;Bar1;Blank");
        game.Spin();
        game.Restart(killed: true);
        game.Enter("OrchardRiot");
        game.Click("BottomBar/BtnLess");
        game.Enter(Name);
        Holds(false);
        game.Click("BottomBar/BtnMore");
        game.Picture("held: the old bet again");
        Holds(true);
        // Else nobody could play on who has lost too much for it.
        game.Server.Setup.Change(game.Uid, call => call.Player.Coins = bet - 1);
        game.Restart();
        game.Enter(Name);
        Holds(true);
        game.Click("BottomBar/BtnLess");
        Holds(false);
        game.Spin();
        game.Picture("held: too dear");

        void Holds(bool held)
        {
            if (game.Machine.nextHasLock != held || (UserProfile.Instance.currentBetNumber == bet) != held)
                throw game.Failure($"The reel isn't {(held ? "held" : "free")} "
                    + $"at {UserProfile.Instance.currentBetNumber}");
        }
    }
}
