using Game.Slots.Design;
using Support.Machines;

namespace Themes.Tests;

/// <summary>
/// Every machine, by its rules and in its scene. One alone: ./test Themes --filter DisplayName~OrchardRiot. They are
/// dealt out to several classes, since only classes run side by side.
/// </summary>
public abstract class MachineTests
{
    const int Shares = 5;

    /// <summary>
    /// Much more is played by ./dev simulate; this finds a class that has changed since its machine was tuned.
    /// </summary>
    const int Spins = 20_000;

    public static TheoryData<string> Share(int share) => [.. EveryMachine.Names.Where((_, i) => i % Shares == share)];

    protected static void Play(string machine)
    {
        var library = MachineStory.Library;
        var file = library.Find(machine)!;
        var faults = MachineAudit.Problems(library, file);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        var (aim, report) = (library.Describe(file).Return, library.Simulator(file, 11).Play(Spins));
        Assert.True(report.Problems.Count == 0, string.Join('\n', report.Problems));
        if (aim > 0) Assert.InRange(report.Estimate, aim - 0.05 - 5 * report.Error, aim + 0.05 + 5 * report.Error);
        EveryMachine.StoryOf(machine).Run();
    }

    public sealed class A : MachineTests
    {
        [Theory, MemberData(nameof(Share), 0)]
        public void Plays(string machine) => Play(machine);
    }

    public sealed class B : MachineTests
    {
        [Theory, MemberData(nameof(Share), 1)]
        public void Plays(string machine) => Play(machine);
    }

    public sealed class C : MachineTests
    {
        [Theory, MemberData(nameof(Share), 2)]
        public void Plays(string machine) => Play(machine);
    }

    public sealed class D : MachineTests
    {
        [Theory, MemberData(nameof(Share), 3)]
        public void Plays(string machine) => Play(machine);
    }

    public sealed class E : MachineTests
    {
        [Theory, MemberData(nameof(Share), 4)]
        public void Plays(string machine) => Play(machine);
    }
}

public sealed class MachineReportTests
{
    /// <summary>Quartet Club's own lines never count, and hardly ever win.</summary>
    [Fact]
    public void Lines_that_have_not_won_change_no_estimate()
    {
        var report = MachineStory.Library.Simulator("vorodu4-vire-dizad", 1).Play(20_000);
        Assert.InRange(report.Estimate - report.Return, -0.01, 0.01);
    }
}
