/*
 * Tests how rows announce a change of state, by an animation and a sound, and how a list of them
 * comes into view. ShowState compares a row's new state with the one it showed before, and
 * StateMark.Enter staggers the rows. The tests read the animator, the playing sounds and the tint
 * after short waits.
 */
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

        // The first state has nothing to be compared with, so nothing plays. The same holds when
        // the subject turns from 1 to 2 below: the row shows something else, and nothing was
        // achieved.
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
        Change(("doing", "done"), ("doing", "collect"), ("lock", "doing"));
        Stage.Advance(0.1);
        Assert.Equal("StateReady", Heard());
        // Comes 0.1 seconds after better news and is dropped, not put off: 0.6 seconds later it
        // still hasn't sounded. The same change made then is heard.
        Change(("doing", "done"));
        Stage.Advance(0.6);
        Assert.Equal("StateReady", Heard());
        Change(("doing", "done"));
        Stage.Advance(0.1);
        Assert.Equal("StateReady StateDone", Heard());
        // Better news takes the place of what has just begun.
        Change(("lock", "doing"));
        Stage.Advance(0.1);
        Assert.Equal("StateReady StateOpen", Heard());

        void Change(params (string Before, string After)[] rows)
        {
            foreach (var (before, after) in rows)
            {
                var row = Stage.Root.Add("Row");
                // The first call only gives the new row its starting state. It is the second that
                // counts as a change.
                row.ShowState(before);
                row.ShowState(after);
            }
        }

        static string Heard() => string.Join(' ', AudioManager.Instance.EffectAudioSourceQueue
            .Where(static player => player.Playing).Select(static player => player.Clip!.Name));
    }

    [Fact]
    public void Rows_that_are_made_in_the_frame_that_shows_them_come_in_one_after_another()
    {
        var rows = new Node("Rows");
        // Called while the node has no rows yet. Those added later in the same frame must still be
        // taken in, one after another.
        StateMark.Enter(rows);
        Stage.Root.Add(rows);
        var (first, last) = (rows.Add("1"), rows.Add("2"));
        // The fourth part of the tint is the opacity, and a node without a pose is fully visible.
        static float Alpha(Node node) => node.Pose?.Tint.W ?? 1;
        Stage.Step();
        Assert.Equal(0, Alpha(rows));
        Stage.Advance(0.15);
        Assert.True(Alpha(first) > Alpha(last));
        Stage.Advance(1);
        Assert.Equal((1, 1, 1), (Alpha(rows), Alpha(first), Alpha(last)));
    }
}
