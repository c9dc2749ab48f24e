using Game.Slots.Design;
using Themes.Locks.RizirozOzorIredAzor;

namespace Themes.Tests;

/// <summary>Whoever always makes the same choice gets nearly what the machine returns to others.</summary>
public sealed class ChoiceTests
{
    const int Times = 6000;

    /// <param name="reels">They bring the choice,</param>
    /// <param name="every">once in so many spins.</param>
    [Theory]
    [InlineData("di-dad88", "Lantern; Dragon; Lantern", 100, 3)]
    [InlineData("riziroz-ozor-ired-azor", "Temple; Temple; Temple", 75, 2)]
    [InlineData("vod-orevoz-azazov", "*; *; *; Gavel", 145, 4)]
    [InlineData("r10-oziv-iviv", "Camel; *; Camel; *; Camel", 130, 5)]
    [InlineData("vidudur-aridi-zavor", "Mill; *; Mill; *; Mill", 120, 3)]
    [InlineData("zozider-orizi", "Case; Case; Case", 130, 4)]
    public void No_choice_decides_what_a_machine_returns(string file, string reels, int every, int choices)
    {
        var usual = Won(null);
        Assert.All(Enumerable.Range(0, choices), choice => Assert.InRange((Won(choice) - usual) / every,
            -MachineReport.ChoiceSlack, MachineReport.ChoiceSlack));

        double Won(int? choice)
        {
            var machine = Stops.Alone(file);
            machine.Picks = choice;
            machine.Services.Drawing = () =>
            {
                if (machine.State.isFreerun) return;
                machine.Data.Next(reels);
                // What the spins between have charged.
                if (machine.Data is RizirozOzorIredAzorMachineData ram) ram.NowLightningCount = 17;
            };
            var report = machine.Play(Times);
            Assert.Equal((0, choices), (report.Problems.Count, machine.Choices));
            // After some free spins the reels stop elsewhere.
            return report.Won / report.Features.Max(feature => feature.Times);
        }
    }
}
