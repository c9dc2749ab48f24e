namespace Tour.Tests;

/// <summary>All stories are played once, side by side; each group then answers for what its own have met.</summary>
public sealed class WholeTourTests(WholeTourTests.Played played) : IClassFixture<WholeTourTests.Played>
{
    public sealed class Played
    {
        public Support.Tours.Tour Tour { get; } = new();

        public Played() => Tour.Play(Stories);
    }

    static readonly List<Story> Stories = Story.All();

    public static TheoryData<string> Groups => [.. Stories.Select(GroupOf).Distinct().Order()];

    [Theory, MemberData(nameof(Groups))]
    public void No_story_of_a_group_fails_or_meets_a_flaw(string group)
    {
        var names = Stories.Where(story => GroupOf(story) == group).Select(story => story.Name).ToHashSet();
        Assert.Equal("", string.Join('\n', played.Tour.FlawsOf(names.Contains)));
    }

    [Fact]
    public void Every_dialog_and_scene_is_opened_by_a_story() =>
        Assert.Equal("", string.Join('\n', played.Tour.Unseen));

    /// <summary>The folder of its class: "Events.Tests.Bingo".</summary>
    static string GroupOf(Story story) => story.GetType().Namespace!;
}
