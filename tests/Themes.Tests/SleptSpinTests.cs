/*
 * Checks that a spin survives a sleep of ten minutes while its reels are still waiting. Both cases
 * lead to one state, a grid that is RUNNING with spinConnecting set; only then is the clock
 * skipped and the spin played out. OrchardRiot gets there through a lag set before the button is
 * pressed, RadizaVizor through stored data that is written before free spins are sought.
 */
using Engine.Input;
using Game.Account;
using Game.Slots.Data;
using Game.Slots.Runtime;
using Support.Machines;
using Themes.Cards;

namespace Themes.Tests;

/// <summary>The computer is shut while reels wait: for the server's answer, or for the other grid of a pair.</summary>
public sealed class SleptSpinTests
{
    [Theory]
    [InlineData("OrchardRiot")]
    [InlineData("RadizaVizor")]
    public void The_spin_goes_on_when_it_wakes(string machine) => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter(machine);
        if (machine == "RadizaVizor")
        {
            // The stored value is keyed by the current bet, and is written from the lobby so that
            // it is there when the machine is entered again.
            game.GoToLobby();
            Scout.Fill(SlotServices.Current.Store, new Dictionary<string, object>
            {
                [RadizaVizorMachineData.HenHouseDataKey] =
                    $"{{\"{UserProfile.Instance.currentBetNumber}\":[39,2]}}",
            });
            game.Enter(machine);
            game.SpinUntil(() => game.Machine.IsInFreeSpin);
        }
        else
        {
            game.Lag = static () => (0, 30);
            game.Input.Press(game.Find("BottomBar/BtnSpin"));
            game.Input.Release();
        }
        var grids = game.Stage.Root.GetAllBelow<MachineController>();
        game.Until(() => grids.Exists(static grid =>
            grid is { State: GameState.RUNNING, machineGameState.spinConnecting: true }));
        game.Stage.Clock.Skip(TimeSpan.FromMinutes(10));
        game.FinishSpin();
        Assert.DoesNotContain("OOPSTDialog", game.Met);
    });
}
