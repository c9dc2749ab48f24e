/*
 * Plays each listed story with one of its requests lost at a time, and expects it to go on after
 * the retry.
 */
using Events.Tests.Leagues;
using Events.Tests.Medals;
using Events.Tests.Sales;
using Events.Tests.SkyRace;
using Support.Wear;

namespace Events.Tests.Answers;

/// <summary>./dev monkey --stories does this with all stories.</summary>
public sealed class LostRequestTests
{
    [Theory]
    [InlineData(typeof(SkyRaceStory))]
    [InlineData(typeof(LeaguesStory))]
    [InlineData(typeof(MedalsStory))]
    [InlineData(typeof(StoreExtraPrizesStory))]
    public void Whatever_request_is_lost_the_story_goes_on_after_TRY_AGAIN(Type played)
    {
        var story = (Story)Activator.CreateInstance(played)!;
        var requests = BrokenLink.Requests(story);
        // Assert.All passes on an empty list, so a story that sends nothing must fail here. Break
        // returns an empty text when all went well.
        Assert.NotEmpty(requests);
        Assert.All(requests, lost =>
        {
            var wrong = BrokenLink.Break(story, lost.At);
            Assert.True(wrong == "", wrong);
        });
    }
}
