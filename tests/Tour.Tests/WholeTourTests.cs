using Xunit.Abstractions;
using Xunit.Sdk;

namespace Tour.Tests;

/// <summary>
/// All stories are played once, side by side; each group then answers for what its own have met. Where a filter leaves
/// only some groups, only these are played.
/// </summary>
[TestCaseOrderer("Tour.Tests.WholeTourTests+Chosen", "Tour.Tests")]
public sealed class WholeTourTests
{
    /// <summary>Hears which tests will run, before the first one does.</summary>
    public sealed class Chosen : ITestCaseOrderer
    {
        public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> testCases) where T : ITestCase
        {
            List<T> tests = [.. testCases];
            if (tests.TrueForAll(static test => test.TestMethodArguments is [string]))
                _groups = [.. tests.Select(static test => (string)test.TestMethodArguments[0])];
            return tests;
        }
    }

    static readonly List<Story> Stories = Story.All();
    static HashSet<string> _groups = [.. Stories.Select(GroupOf)];

    static readonly Lazy<Support.Tours.Tour> Played = new(static () =>
    {
        var tour = new Support.Tours.Tour();
        tour.Play(Stories.Where(static story => _groups.Contains(GroupOf(story))));
        return tour;
    });

    public static TheoryData<string> Groups => [.. Stories.Select(GroupOf).Distinct().Order()];

    [Theory, MemberData(nameof(Groups))]
    public void No_story_of_a_group_fails_or_meets_a_flaw(string group)
    {
        var names = Stories.Where(story => GroupOf(story) == group).Select(story => story.Name).ToHashSet();
        var flaws = string.Join('\n', Played.Value.FlawsOf(names.Contains));
        Assert.True(flaws == "", flaws);
    }

    [Fact]
    public void Every_dialog_and_scene_is_opened_by_a_story()
    {
        var unseen = string.Join('\n', Played.Value.Unseen);
        Assert.True(unseen == "", unseen);
    }

    /// <summary>The folder of its class: "Events.Tests.Bingo".</summary>
    static string GroupOf(Story story) => story.GetType().Namespace!;
}
