/*
 * Simulates many spins and checks that those drawn from an announcing strip bring the announced
 * symbols. Both tests turn the names into symbol indexes first and pick out spins by the name of
 * their strip. One counts how many such symbols show, the other how often at least one does.
 */
using Support.Machines;

namespace Themes.Tests;

/// <summary>Some machines announce a rich spin. What they announce has to come.</summary>
public sealed class HeraldTests
{
    const string Hearts = "Cupid,Spins10,Spins8,Spins7,Spins6,Spins5,Times6,Times5,Times4,Times3,Times2";

    [Theory]
    [InlineData("derav-evez", "DefaultStrip4,DefaultStrip5", "Wild1,Wild2,Wild3,Wild5", 5)]
    [InlineData("vororo-vorodu", "DefaultStrip2", "Fox,Fox2,Fox3,Ice,Ice2,Ice3", 1)]
    [InlineData("rod-azuze-zaviz", "DefaultStrip3", Hearts, 1)]
    public void An_announced_spin_brings_what_was_announced(string machine, string strips, string symbols, double usual)
    {
        var simulator = MachineStory.Library.Simulator(machine, 5);
        var (data, report) = (simulator.Data, simulator.Report);
        var announced = symbols.Split(',').Select(data.itemManager.getSymbolIndex).ToHashSet();
        var seen = new List<int>();
        // The loop ends only with 150 announced spins, however many plain ones lie between.
        while (seen.Count < 150)
        {
            var runs = report.FreeRuns;
            simulator.Play(1);
            // After free runs, the grid is theirs.
            if (report.FreeRuns != runs || !strips.Split(',').Contains(data.resultData.currentSelectResult.stripName))
                continue;
            // Of a drum of thirteen symbols, three show.
            seen.Add(data.awardProcess.getFirstDisplaySymbols()!
                .Sum(reel => (reel.Count == 13 ? reel[5..8] : reel).Count(announced.Contains)));
        }
        // Of 150 announced spins at most 30 may bring nothing.
        Assert.InRange(seen.Count(count => count == 0), 0, seen.Count / 5);
        Assert.InRange(seen.Average(), usual, 15);
    }

    /// <summary>The sign names what rains over the running reels: nearly each time it lands, in free spins too.</summary>
    [Theory]
    [InlineData("viziva-viravoz", "DefaultStrip2", "Coffin")]
    [InlineData("rod-azuze-zaviz", "DefaultStrip3", Hearts)]
    [InlineData("rod-azuze-zaviz", "FreespinStrip2", Hearts)]
    public void What_rains_lands(string machine, string strip, string symbols)
    {
        var simulator = MachineStory.Library.Simulator(machine, 5);
        var data = simulator.Data;
        var named = symbols.Split(',').Select(data.itemManager.getSymbolIndex).ToHashSet();
        var (announced, kept) = (0, 0);
        // Counting in the hook takes in free spins as well, which a strip such as FreespinStrip2
        // needs. Nothing is counted until two spins have been reported.
        simulator.Services.Drawing = () =>
        {
            if (simulator.Report.Spins < 2 || data.resultData.currentSelectResult.stripName != strip) return;
            announced++;
            if (data.awardProcess.getFirstDisplaySymbols()!.Any(reel => reel.Exists(named.Contains))) kept++;
        };
        simulator.Play(100_000);
        // A share taken from only a few spins would prove little.
        Assert.True(announced > 100);
        // Of 200 announced spins at least 190 must show a named symbol.
        Assert.InRange(kept, announced * 0.95, announced);
    }
}
