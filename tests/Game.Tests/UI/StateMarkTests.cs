using Engine.Animation;
using Engine.Objects;
using Game.Audio;
using Game.UI;

namespace Game.Tests.UI;

public sealed class StateMarkTests : GameFixture
{
    [Fact]
    public void A_row_says_that_its_state_has_changed_but_not_that_it_shows_something_else()
    {
        var row = Stage.Root.Add("Row");
        string Playing(string state, int subject)
        {
            row.ShowState(state, subject);
            Stage.Step();
            return row.Get<Animator>()?.Playing ?? "";
        }

        Assert.Equal("", Playing("lock", 1));
        Assert.Equal("unlock", Playing("doing", 1));
        Assert.Equal("collect", Playing("collect", 1));
        Stage.Advance(2);
        Assert.Equal("rest", Playing("collect", 1));
        Assert.Equal("rest", Playing("done", 2));
        Assert.Equal("collect", Playing("collect", 2));
    }

    [Fact]
    public void Of_all_that_changes_in_one_moment_the_best_news_is_heard()
    {
        foreach (var states in ((string, string)[])[("doing", "done"), ("doing", "collect"), ("lock", "doing")])
        {
            var row = Stage.Root.Add("Row");
            row.ShowState(states.Item1);
            row.ShowState(states.Item2);
        }
        Stage.Advance(0.1);
        Assert.Equal(["StateReady"], AudioManager.Instance.EffectAudioSourceQueue.Where(static player => player.Playing)
            .Select(static player => player.Clip!.Name));
    }

    [Fact]
    public void Rows_that_are_made_in_the_frame_that_shows_them_come_in_one_after_another()
    {
        var rows = new Node("Rows");
        StateMark.Enter(rows);
        Stage.Root.Add(rows);
        var (first, last) = (rows.Add("1"), rows.Add("2"));
        static float Alpha(Node node) => node.Pose?.Tint.W ?? 1;
        Stage.Step();
        Assert.Equal(0, Alpha(rows));
        Stage.Advance(0.15);
        Assert.True(Alpha(first) > Alpha(last));
        Stage.Advance(1);
        Assert.Equal((1, 1, 1), (Alpha(rows), Alpha(first), Alpha(last)));
    }
}
