namespace Tour.Tests;

public sealed class WholeTourTests
{
    [Fact]
    public void Every_dialog_and_scene_is_opened_by_a_story_and_has_no_flaw()
    {
        var tour = new Support.Tours.Tour();
        tour.Play(Story.All());
        List<string> wrong = [.. tour.Unseen.Select(screen => $"no story opens {screen}"),
            .. tour.Flaws.Select(flaw => flaw.ToString())];
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }
}
