using Support.Samples;

namespace Game.Tests.Screens;

public class ContentTests
{
    /// <summary>The same that ./dev check does: children, members, styles, pictures, clips and their calls.</summary>
    [Fact]
    public void No_screen_has_a_mistake()
    {
        var library = SampleScreens.Open();
        var problems = library.Names.SelectMany(library.Check).Concat(library.Clips.Problems).Distinct();
        Assert.Empty(string.Join("\n", problems));
    }
}
