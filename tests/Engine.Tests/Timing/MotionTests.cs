/*
 * Checks the motions that the stage drives with its time: delays, tweens of values, moves and
 * flights of nodes, and the easing curves that shape them. Callbacks write words to the log
 * through Say, each test moves the stage on, and Taken gives what was said since the last look.
 * The texts thus show whether a callback came, how often and in which order.
 */
using System.Numerics;
using Engine.Animation;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Tests.Timing;

public class MotionTests : StageFixture
{
    void Say(string what) => _log.Add(what);

    [Fact]
    public void Delays_run_at_once_for_nothing_and_die_with_their_owner()
    {
        Later.After(0, () => Say("now"));
        Later.After(-3, () => Say("now"));
        Assert.Equal("now now", Taken());
        var node = _stage.Root.Add("owner");
        node.After(1, () => Say("owned"));
        Later.After(1, () => Say("free"));
        _stage.Advance(0.5);
        node.Destroy();
        // 0.5 + 0.45 is still short of 1; the last 0.05 brings the free delay, while the owned one
        // is gone with its node.
        _stage.Advance(0.45);
        Assert.Equal("", Taken());
        _stage.Advance(0.05);
        Assert.Equal("free", Taken());
    }

    [Fact]
    public void Tweens_reach_their_end_exactly_and_end_at_once_without_length()
    {
        var shown = 0L;
        // A double can't hold this end value exactly, so the last call must pass on the end itself
        // and not a computed value.
        Tween.Run(5L, long.MaxValue - 1, 1, v => shown = v, ActionCurve.Linear, end: () => Say("end"));
        _stage.Advance(0.5);
        // Divides before it multiplies, since long.MaxValue * 49 would overflow.
        Assert.InRange(shown, long.MaxValue / 100 * 49, long.MaxValue / 100 * 51);
        _stage.Advance(0.5);
        Assert.Equal(long.MaxValue - 1, shown);
        Assert.Equal("end", Taken());
        foreach (var length in new[] { 0, -1, double.NaN })
        {
            var at = 0f;
            Assert.True(Tween.Run(1f, 2f, length, v => at = v, end: () => Say("end")).Done);
            Assert.Equal(2, at);
            Assert.Equal("end", Taken());
        }
    }

    [Fact]
    public void A_tween_starts_from_where_the_value_stands_after_its_delay()
    {
        var node = _stage.Root.Add("n");
        node.MoveTo(new(100, 0), 1, ActionCurve.Linear, delay: 1);
        // Set during the delay: the tween must leave this position alone until 1 second has
        // passed, and take its start from it then.
        node.AnchoredPosition = new(0, 50);
        _stage.Advance(0.9);
        Assert.Equal(new Vector2(0, 50), node.AnchoredPosition);
        _stage.Advance(0.6);
        Assert.Equal(50, node.AnchoredPosition.X, 1f);
        node.DestroyNow();
        _stage.Advance(1);
        Assert.NotEqual(new Vector2(100, 0), node.AnchoredPosition);
    }

    [Fact]
    public void Pause_finish_and_kill_work_from_inside_callbacks()
    {
        Motion? motion = null;
        motion = Tween.Run(0f, 1f, 1, v =>
        {
            Say(v < 1 ? "go" : "last");
            // The second entry calls Finish from inside the setter. This calls the setter once
            // more with 1, and as "last" is the third entry, the condition doesn't hold again.
            if (_log.Count == 2) motion!.Finish();
        }, end: () => Say("end"));
        _stage.Advance(2);
        Assert.Equal("go go last end", Taken());

        motion = Tween.Run(0f, 1f, 1, v => { if (v > 0.5f) motion!.Kill(); }, end: () => Say("end"));
        _stage.Advance(2);
        // A killed motion stays silent: neither Finish nor a later Then runs anything. On a motion
        // that has ended, as further down, Then runs its callback at once.
        motion.Finish();
        motion.Then(() => Say("late"));
        Assert.Equal("", Taken());

        motion = Later.After(1, () => Say("end"));
        motion.Pause();
        _stage.Advance(5);
        motion.Resume();
        _stage.Advance(0.9);
        Assert.Equal("", Taken());
        _stage.Advance(0.1);
        Assert.Equal("end", Taken());
        motion.Then(() => Say("late"));
        Assert.Equal("late", Taken());
    }

    [Fact]
    public void A_failing_setter_is_reported_once_and_the_end_still_comes()
    {
        _stage.OnError = (_, _) => Say("error");
        Tween.Run(0f, 1f, 0.2, _ => throw new InvalidOperationException(), end: () => Say("end"));
        _stage.Advance(1);
        Assert.Equal("error end", Taken());
    }

    [Fact]
    public void A_callback_that_begins_again_takes_a_frame_each_time()
    {
        void Again()
        {
            Say("x");
            // The delay is much shorter than a frame, so a step that ran all that is due would
            // come here many times; one round a frame is expected.
            Later.After(0.001, Again);
        }
        Again();
        _stage.Step();
        _stage.Step();
        Assert.Equal("x x x", Taken());
    }

    [Fact]
    public void Running_tweens_leave_no_garbage()
    {
        var node = _stage.Root.Add("n");
        for (var i = 0; i < 50; i++)
        {
            // With 60 seconds no motion ends while memory is measured, and the second that passes
            // first keeps the work of starting out of the figure.
            node.MoveTo(new(i, 0), 60, ActionCurve.EaseOutElastic);
            Tween.Run(0L, 1000000L, 60, static _ => { });
        }
        _stage.Advance(1);
        Assert.InRange(Garbage.Of(() =>
        {
            for (var i = 0; i < 60; i++) _stage.Step();
        }), 0, 100);
    }

    [Fact]
    public void All_easings_run_from_0_to_1_and_mirror_each_other()
    {
        foreach (var curve in Enum.GetValues<ActionCurve>())
        {
            Assert.Equal(0, curve.At(0));
            Assert.Equal(1, curve.At(1));
            Assert.InRange(curve.At(0.999f), 0.95f, 1.02f);
        }
        Assert.Equal(0.25f, ActionCurve.EaseInQuad.At(0.5f));
        Assert.Equal(0.75f, ActionCurve.EaseOutQuad.At(0.5f));
        Assert.Equal(0.5f, ActionCurve.EaseInOutBounce.At(0.5f), 0.001f);
        Assert.True(ActionCurve.EaseOutBack.At(0.6f) > 1 && ActionCurve.EaseInBack.At(0.3f) < 0);
        // Fixes the number of this member, so that a renumbering of the enum is noticed.
        Assert.Equal(31, (int)ActionCurve.EaseInOutBounce);
    }

    [Fact]
    public void Flights_land_where_they_should()
    {
        var coin = _stage.Root.Add("coin");
        var from = coin.LocalPosition;
        coin.Fly(Flight.Arc(_stage.Root, from, new(200, 0), 150), 1, ActionCurve.Linear, 0.5, () => Say("start"),
            () => Say("landed"));
        // Half of this second is delay, so the flight is half done: 100 of 200 across, and at its
        // full height of 150.
        _stage.Advance(1);
        Assert.Equal("start", Taken());
        Assert.Equal(100, coin.LocalPosition.X, 1f);
        Assert.Equal(150, coin.LocalPosition.Y, 1f);
        _stage.Advance(0.5);
        Assert.Equal(new Vector2(200, 0), coin.LocalPosition);
        Assert.Equal("landed", Taken());
    }
}
