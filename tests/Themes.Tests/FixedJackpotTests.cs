using Game.Account;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;
using Themes.Classic;

namespace Themes.Tests;

/// <summary>Velvet Ledger's two lowest bet levels pay fixed jackpots, whatever has flown into the pools.</summary>
public sealed class FixedJackpotTests
{
    /// <summary>The major jackpot was won at a high bet, and the minor one has grown since.</summary>
    [Fact]
    public void A_fixed_jackpot_is_the_same_however_full_the_pools_are() => PlayedGame.Run(
        Seat.Seasoned, static game =>
        {
            game.Enter("DezavozaRera");
            Assert.Equal(Win(0), Win(10_000_000));
        });

    /// <summary>The player's bets are the highest steps of the ladder alone.</summary>
    [Fact]
    public void Each_level_begins_at_a_bet_that_can_be_chosen() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter("DezavozaRera");
        var levels = ((DezavozaReraMachineData)game.Machine.machineController.machineData).GetBetsText();
        Assert.Equal(levels, BetConfig.GetInstance().Open.Intersect(levels));
    });

    static List<(int, double)> Win(long minor)
    {
        const string machine = "DezavozaRera";
        var game = SlotServices.Current;
        game.GroupConfig?.Remove("Rtp");
        var services = new SlotServices
        {
            Config = game.Config, Random = new SlotRandom(0), Store = new SlotStore { Forgets = true },
            Player = new SlotPlayer { lv = game.Player.lv, currentBetNumber = BetConfig.GetInstance().GetMinBet() },
        };
        var simulator = new MachineSimulator(machine,
            MachineStory.Library.Open(MachineStory.Library.Find(machine)!)!, services);
        services.Jackpots.GetJackpotRoomByMachineName(machine)
            .SetJackpotServerData(new(machine, [1000L, 1000L, 1000L + minor]));
        var (chance, wins) = (new Chance(services), new List<(int, double)>());
        for (var spin = 1; spin < 3000; spin++)
        {
            chance.Begin(spin);
            simulator.Play(1);
            if (simulator.LastWin > 0) wins.Add((spin, simulator.LastWin));
        }
        return wins;
    }
}
