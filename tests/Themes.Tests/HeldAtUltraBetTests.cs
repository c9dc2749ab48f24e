/*
 * Wins something at one Ultra Bet, then changes the player's coins and restarts, so that another
 * Ultra Bet applies. The old bet must come back together with what was kept at it, and the present
 * one must stay within reach unless a lock holds the player. Kept writes the machine's own state
 * as text, so that it can be compared across visits.
 */
using Engine.Controls;
using Game.Account;
using Game.Data;
using Game.Slots.Data;
using Themes.Cards;
using Themes.Locks;

namespace Themes.Tests;

/// <summary>The Ultra Bet goes with the player's coins; what he has won at it stays where it was won.</summary>
public sealed class HeldAtUltraBetTests
{
    /// <summary>
    /// The coins are multiplied by the factor: 1.3 must raise the present Ultra Bet above the old
    /// one, 0.6 must not.
    /// </summary>
    [Theory]
    [InlineData("Vuvir100I", 1.3, 0)]
    [InlineData("Vuvir100I", 0.6, 1)]
    [InlineData("RadizaVizor", 1.3, 1)]
    public void What_was_won_at_another_Ultra_Bet_stays_within_reach(string machine, double coins, int days) =>
        PlayedGame.Run(Seat.HighRoller, game =>
        {
            game.Enter(machine);
            game.Click("BottomBar/BtnUltraBet");
            var old = Bet;
            SlotServices.Current.Drawing = () =>
            {
                // Any outcome, as the server has it at the Ultra Bet.
                SlotServices.Current.GroupConfig!["Rtp"] = new Dict { ["StatusName"] = "", ["Hit"] = true };
                if (machine == "Vuvir100I") SlotServices.Current.OpenMachine!.machineData.Next("Raccoon;Bar1;Blank");
            };
            // An empty dictionary is written as "{}", so the spins go on until something is kept.
            game.SpinUntil(() => Kept() != "{}");
            game.FinishSpin();
            var (held, kept) = (game.Machine.nextHasLock, Kept());
            game.GoToLobby();
            game.Enter(machine);
            // While a lock is held the button is dead, since the bet may not change under it.
            Assert.Equal(!held, game.Find("BottomBar/BtnUltraBet").Get<Button>()!.Interactable);
            game.GoToLobby();
            game.Server.Setup.Change(game.Uid, call => call.Player.Coins = (long)(call.Player.Coins * coins));
            game.Restart(days);

            // Where nothing was won there is only the present one.
            game.Enter("OrchardRiot");
            // The old bet is still set after the restart; the first tap changes it to the present
            // one, and the second leaves it there.
            Assert.Equal((old, true), (Bet, UltraBetManager.Instance.CheckSpinIsUseUltraBet()));
            game.Click("BottomBar/BtnUltraBet");
            var present = Bet;
            Assert.Equal(coins > 1, present > old);
            game.Click("BottomBar/BtnUltraBet");
            Assert.Equal(present, Bet);

            game.GoToLobby();
            game.Enter(machine);
            // At the present bet the machine shows that bet's state, not what was won at the old
            // one.
            Assert.NotEqual(kept, Kept());
            game.Click("BottomBar/BtnUltraBet");
            Assert.Equal((old, held, kept), (Bet, game.Machine.nextHasLock, Kept()));
            // The remaining steps change the bet, which a lock forbids.
            if (held) return;
            game.Click("BottomBar/BtnUltraBet");
            Assert.Equal(present, Bet);
            game.Click("BottomBar/BtnLess");
            game.Click("BottomBar/BtnUltraBet");
            Assert.Equal(old, Bet);
            game.Click("BottomBar/BtnMore");
            Assert.Equal(present, Bet);

            static string Kept() => SlotServices.Current.OpenMachine!.machineData switch
            {
                Vuvir100IMachineData data => Json.Write(data.respinReelCount),
                var data => Json.Write(((RadizaVizorMachineData)data).Card),
            };
        });

    /// <summary>
    /// This is read anew each time, so a bet needed later is first copied into a local.
    /// </summary>
    static long Bet => UserProfile.Instance.currentBetNumber;
}
