/*
 * Follows a machine from its JSON description through tuning to a playable simulator. Write puts a
 * tiny description and its lines into a temporary folder and returns a library over it; Made also
 * has the library make the machine. The tests then check error messages, the return that is
 * reached, tables, tension sounds and when a made file goes stale. Three small rule classes at the
 * end give the library something to count, to catch or to give up on; Register makes them known by
 * name before any test runs.
 */
using System.Runtime.CompilerServices;
using Game.Core;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Design;

namespace Game.Tests.Slots;

/// <summary>From a description to a tuned machine. In the texts ' stands for ".</summary>
public sealed class DescriptionTests : IDisposable
{
    /// <summary>
    /// B claims index 0, so A gets 1 and C gets 2; the numbers expected from tables below rest on
    /// that.
    /// </summary>
    const string Symbols = """
        'symbols': {
          'A': {'on': 3, 'pays': '3:8'}, 'B': {'on': 3, 'pays': '3:4', 'Index': 0}, 'C': {'on': 4, 'pays': '3:2'}}
        """;

    /// <summary>
    /// Each test has its own instance and thus its own folder, which Dispose removes, so made files
    /// do not meet.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("descriptions-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("'retrun': 0.9", "tiny/retrun: no such key")]
    [InlineData("'change': {'A': {'pay': '3:1'}}", "tiny/symbols/A/pay: no such key")]
    [InlineData("'sets': {'Free': {'on': {'D': 1}}}", "tiny/sets/Free/on: there is no symbol D")]
    [InlineData("'tables': {'IntPrize': 'A:0 B:0'}", "tiny/tables/IntPrize: nothing in it can be drawn")]
    [InlineData("'when': [{'StripTyp': 1, 'draw': 'default'}]", "tiny/when/0/StripTyp: there is no such condition")]
    [InlineData("'mixes': {'M': 'default:9 Other:1'}",
        "tiny/mixes/M: there are no strips, fixed grids or mix \"Other\"")]
    [InlineData("'class': 'Nobody'", "tiny/playing: Tiny: MachinesDatas/NormalMachineData/DataModle Nobody")]
    [InlineData("'class': 'Endless', 'tables': {'IntOnly': '5'}",
        "tiny/playing: tables/IntOnly: a spin draws from it without end")]
    [InlineData("'return': 9, 'fixedPays': true", "tiny/return: no weights reach 900.0 %")]
    public void A_mistake_is_named_with_its_place(string more, string message) =>
        Assert.StartsWith(message,
            Assert.Throws<MachineFileException>(() => Write(more).Make("tiny", rough: true)).Message);

    [Theory]
    [InlineData(0.6, "MachineData")]
    [InlineData(4.0, "MachineData")]
    [InlineData(0.9, "Doubling")]
    public void The_tuner_meets_the_aim_by_weights_or_by_pays(double aim, string rules)
    {
        var library = Write(FormattableString.Invariant($"'return': {aim}, 'class': '{rules}'"));
        library.Make("tiny", rough: true);
        // The plain average, which owes nothing to the tuner's sums.
        Assert.InRange(library.Simulator("tiny", 99).Play(200_000).Return, aim * 0.97, aim * 1.03);
    }

    [Fact]
    public void Strips_follow_the_classs_mode_and_its_feature_is_counted()
    {
        var report = Made("'class': 'Doubling', 'strips': {'Sure': 'A'}, 'fixed': {'None': 'A;B;C'}, 'draw': 'None'," +
            "'when': [{'StripType': 1, 'draw': 'Sure'}]").Simulator("tiny", 1).Play(400);
        // Every fourth of 400 spins is doubled and drawn from strips of A alone: 100 times 8 * 2
        // gives 1600. The other spins show A, B, C and win nothing, so the total equals the
        // feature's share.
        Assert.Equal((100, 1600, 1600), (report.Feature("double").Times, report.Feature("double").Won, report.Won));
    }

    [Theory]
    [InlineData("Doubling", "")]
    [InlineData("Leaking", "wins otherwise after draws were thrown away")]
    public void A_trace_of_thrown_away_draws_is_found(string rules, string problem)
    {
        var found = string.Concat(MachineAudit.Problems(Made($"'class': '{rules}'"), "tiny"));
        // On failure the text of what was found becomes the message of the assertion.
        Assert.True(problem == "" ? found == "" : found.Contains(problem, StringComparison.Ordinal), found);
    }

    [Fact]
    public void Tables_maps_and_jackpots_reach_the_class_as_described()
    {
        var machine = Made("""
            'coins': 5, 'lines': ['0,0,0', '0,0,0'], 'jackpots': [{'pool': 100}, {'pool': 7}],
            'maps': {'Prizes': {'Tin': {}, 'Gold': {'TB': 9}}},
            'tables': {'IntWheel': 'A:2 -1 Prizes.Gold:3', 'ListIntRows': 'C,B:4'}, 'results': {'Prizes': 'Gold'}
            """).Simulator("tiny", 1);
        using var use = machine.Services.Use();
        var (data, config) = (machine.Data, machine.Data.machineConfig);
        // A becomes its symbol index 1, the bare -1 gets weight 1, and Gold becomes its place in
        // the map Prizes, 1 after Tin.
        Assert.Equal([(1, 2), (-1, 1), (1, 3)],
            config.extroInfos.GetRandomStripInt("IntWheel")!.weightDatas.Select(e => (e.value, e.weight)));
        Assert.Equal([2, 0], config.extroInfos.GetRandomListInt("ListIntRows"));
        Assert.Equal("Gold", config.GetDataComb(data.resultData.currentSelectResult, "Prizes").GetInfo()!.name);
        // A jackpot is its pool times the 5 coins: 100 gives 500 and 7 gives 35.
        Assert.Equal((2, 500, 35),
            (data.lineTable.TotalPayLineCount(), data.GetJackpotAwardWithCoins(0), data.GetJackpotAwardWithCoins(1)));
    }

    [Fact]
    public void Each_further_reel_that_brings_a_feature_nearer_sounds_higher()
    {
        var data = Made("'tension': 'C:3 A:2'").Simulator("tiny", 1).Data;
        Assert.Equal(["0 1 2", "0 1 2"], data.smartSoundGroup.smartEffects.Select(static rule => string.Join(' ',
            rule.smartItems.OrderBy(static item => item.Key).Select(static item => item.Value.soundIndex))));
    }

    [Fact]
    public void A_symbol_that_is_enough_alone_lights_up_wherever_it_lands_and_keeps_nobody_waiting()
    {
        // No strip has the gem: it comes from a table.
        var data = Made("'symbols': {'A': {'on': 1, 'pays': '3:8'}, 'Gem': {'Index': 9}}, 'tension': 'Gem:1'")
            .Simulator("tiny", 1).Data;
        // The columns are handed over directly, since no spin of these strips could bring a 9.
        data.smartSoundGroup.CreateSmartEffect([[0], [9], [9]], data.lineTable, overlapHalfSymbol: false);
        var result = data.smartSoundGroup.smartEffectResult;
        Assert.Equal([0, 1, 1],
            Enumerable.Range(0, 3).Select(reel => result.getReelResult(reel).symbolDisplayIndex.Count));
        // One gem is already enough, so there is no further one to hold a reel back for.
        Assert.False(result.HasTriggerAnticipation());
    }

    [Fact]
    public void Where_more_symbols_are_needed_than_there_are_reels_all_of_a_reel_count()
    {
        var data = Made("'reels': '2,2,2', 'lines': ['0,0,0'], 'tension': 'C:5'").Simulator("tiny", 1).Data;
        var (c, other) = (data.itemManager.indexMap["C"], data.itemManager.indexMap["A"]);
        data.smartSoundGroup.CreateSmartEffect([[c, c], [c, c], [other, c]], data.lineTable, overlapHalfSymbol: false);
        var result = data.smartSoundGroup.smartEffectResult;
        // The first two reels bring 4 of the 5 needed, so the last one waits in suspense and its
        // single C completes them. Before the second reel just 2 were there, too few for one reel
        // of two cells to finish.
        Assert.Equal([(2, false), (2, false), (1, true)], Enumerable.Range(0, 3).Select(result.getReelResult)
            .Select(reel => (reel.symbolDisplayIndex.Count, reel.anticipationTriggered)));
    }

    [Fact]
    public void A_file_goes_stale_with_its_rules_or_lines_and_needs_no_tuning_for_its_looks()
    {
        Made("'title': 'One'");
        // Write replaces the description but leaves the made file, and a changed level does not
        // make that one stale.
        Assert.False(Write("'return': 0, 'title': 'One', 'level': 9").IsStale("tiny"));
        var retitled = Write("'return': 0, 'title': 'Two'");
        Assert.True(retitled.IsStale("tiny") && retitled.Redress("tiny") && !retitled.IsStale("tiny"));
        var relined = Write("'return': 0, 'title': 'Two'", lines: "'0,0,0', '0,0,0'");
        // Other lines change what the machine pays, so Redress refuses and the file stays stale.
        Assert.True(relined.IsStale("tiny") && !relined.Redress("tiny"));
    }

    [Fact]
    public void A_machine_opens_without_a_win()
    {
        var data = Made("'reels': '3,3,3', 'lines': ['0,0,0', '1,1,1', '2,2,2', '0,1,2', '2,1,0']")
            .Simulator("tiny", 1).Data;
        // Builds the opening screen from the start positions, three cells for each reel.
        var grid = data.resultData.RandomStrips.reelStrips!
            .Select((strip, reel) => strip.SetResult(3, data.machineSubConfig.GetStartPosition(reel, strip.Count)))
            .ToList();
        // A line counts as a win here if its cells on all three reels hold one and the same
        // symbol.
        Assert.DoesNotContain(data.lineTable.PayLines(),
            line => line.RowNumbers().Select((row, reel) => grid[reel][row]).Distinct().Count() == 1);
    }

    MachineLibrary Made(string more)
    {
        // The return of 0 comes first, so a test may still give its own in more.
        var library = Write("'return': 0, " + more);
        library.Make("tiny", rough: true);
        return library;
    }

    // Of a key given twice the later counts.
    MachineLibrary Write(string more, string lines = "'0,0,0'")
    {
        // The folder is shared by the calls of one test, so a second Write overwrites the first
        // description.
        File.WriteAllText(Path.Combine(_folder, "lines.json"), $"{{'L': [{lines}]}}".Replace('\'', '"'));
        File.WriteAllText(Path.Combine(_folder, "tiny.json"),
            $"{{'name': 'Tiny', 'reels': '1,1,1', 'lines': 'L', {Symbols}, {more}}}".Replace('\'', '"'));
        return new MachineLibrary(_folder);
    }

    /// <summary>
    /// A module initializer runs before other code of the assembly is used, so the classes can be
    /// named in a description whichever test comes first.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
    {
        TypeUtil.Register<Doubling>(DataSwitch.ClassPrefix);
        TypeUtil.Register<Leaking>(DataSwitch.ClassPrefix);
        TypeUtil.Register<Endless>(DataSwitch.ClassPrefix);
    }

    /// <summary>Every fourth spin pays double.</summary>
    sealed class Doubling : MachineData
    {
        /// <summary>
        /// Kept through Keep, so the count can be put back when draws are thrown away; that is what
        /// sets this class apart from Leaking.
        /// </summary>
        readonly Kept<Tally> _tally;

        public Doubling(MachineConfig config, string name) : base(config, name) => _tally = Keep<Tally>("Tally");

        public override IEnumerable<MachineFeature> Features => [new("double", () => awardProcess.m == 2)];

        public override void CreateRawResult()
        {
            // Counted before the base call because StripValue decides which strips it draws from.
            // Calling Count a second time in a spin would shift the rhythm of four.
            var doubles = _tally.Value.Count();
            StripType.StripValue = doubles ? 1 : 0;
            base.CreateRawResult();
            if (doubles) awardProcess.m = 2;
        }
    }

    sealed class Tally
    {
        /// <summary>
        /// The number sits in an array inside a list, so restoring it takes more than a copy of the
        /// fields.
        /// </summary>
        readonly List<int[]> _hidden = [[0]];

        public bool Count() => ++_hidden[0][0] % 4 == 0;
    }

    sealed class Leaking(MachineConfig config, string name) : MachineData(config, name)
    {
        /// <summary>
        /// A plain field that is not kept: draws thrown away still move it on, and the next
        /// multiplier in the cycle 2, 3, 1 changes with them.
        /// </summary>
        int _draws;

        public override void ReCheckAward() => awardProcess.m = ++_draws % 3 + 1;
    }

    sealed class Endless(MachineConfig config, string name) : MachineData(config, name)
    {
        public override void ReCheckAward()
        {
            // Ends only on a value other than 5, which the table '5' does not have.
            while (machineConfig.extroInfos.GetRandomInt("IntOnly") == 5) { }
        }
    }
}
