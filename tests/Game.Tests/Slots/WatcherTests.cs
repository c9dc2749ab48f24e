/*
 * Lets Watcher play two simulated meter machines and checks whether choosing when to raise the bet
 * beats them. Both pay nine bets on each tenth spin, a return of 0.9 at a steady bet; they differ
 * only in whether that bet is the last one or the average of the ten.
 */
using Game.Core;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;

namespace Game.Tests.Slots;

public sealed class WatcherTests
{
    static WatcherTests()
    {
        TypeUtil.Register<ByTheLastBet>(DataSwitch.ClassPrefix);
        TypeUtil.Register<ByTheAverage>(DataSwitch.ClassPrefix);
    }

    [Theory]
    [InlineData("ByTheLastBet", 2, 9)]
    [InlineData("ByTheAverage", 0.85, 0.95)]
    public void He_beats_a_meter_that_pays_by_the_last_bet_but_not_one_that_pays_by_the_average(string rules,
        double least, double most)
    {
        var file = Json.ParseDict(new MachineBuilder { Class = rules }.Text())!;
        var lines = Json.ParseDict("""{"Three": ["1,1,1"]}""")!;
        var watcher = Watcher.Play((seed, higher) =>
            new MachineSimulator("Test", file, MachineSimulator.Alone(lines, seed, higher)), 1, most: 50_000)!;
        Assert.InRange(watcher.Return, least, most);
        Assert.Equal(least > 1, watcher.Faults.Any());
    }

    /// <summary>Every tenth spin pays nine bets.</summary>
    class ByTheLastBet : MachineData
    {
        readonly Kept<AverageBet> _meter;

        public ByTheLastBet(MachineConfig machineConfig, string dataName) : base(machineConfig, dataName) =>
            _meter = Keep<AverageBet>("Meter");

        public override void CreatNormal()
        {
            _meter.Value.Add(machineGameState.currentBetNumber);
            if (_meter.Value.spinCount == 10) awardResult.AddAwardPayLine(Pay(_meter.Value.Take()), "Full", 0, 1);
        }

        protected virtual float Pay(long average) => 9;
    }

    sealed class ByTheAverage(MachineConfig machineConfig, string dataName) : ByTheLastBet(machineConfig, dataName)
    {
        /// <summary>
        /// Divides by the current bet because the win is counted in bets. Nine bets of 100 and one
        /// of 1,000 average 190: 9 * 190 / 1,000 = 1.71 bets, or 1,710 coins for 1,900 staked.
        /// </summary>
        protected override float Pay(long average) => 9f * average / machineGameState.currentBetNumber;
    }
}
