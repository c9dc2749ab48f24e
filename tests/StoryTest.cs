/// <summary>A story that is a test too. Each is a class of its own, so that they run side by side.</summary>
public abstract class StoryTest : Story
{
    [Fact]
    public void Plays_to_its_end() => Run();
}
