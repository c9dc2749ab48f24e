/*
 * Checks how single steps, timers, sequences and parallel groups play, wait and end. Step makes a
 * step that logs its name when it starts and its name with a dot when it completes; After moves
 * the stage's time on and takes the log, so an expected text holds what came since the last look,
 * in order. That order counts within one moment too: a sequence or group goes on or ends before
 * the finishing step's own completion is logged.
 */
using Engine.Objects;
using Engine.Timing;

namespace Engine.Tests.Timing;

public class ActionChainTests : StageFixture
{
    BaseActionNormal Step(string name, float length, float delay = 0, bool goesOn = true)
    {
        var step = new BaseActionNormal { PlayTime = length, DelayTime = delay, AutoPlayNextAction = goesOn };
        step.PlayCallBack.AddStartMethod(() => _log.Add(name));
        step.PlayCallBack.AddCompleteMethod(() => _log.Add(name + "."));
        return step;
    }

    string After(double seconds)
    {
        if (seconds > 0) _stage.Advance(seconds);
        return Taken();
    }

    /// <summary>
    /// Delay 1 and length 2 put the start at 1 and the end at 3, so the looks at 0.9, 1.1 and 3.1
    /// see nothing, the start and the end. Stop during the delay still logs the start but no end,
    /// and a second Play adds no second run.
    /// </summary>
    [Fact]
    public void A_step_waits_starts_and_ends_and_can_be_stopped_or_killed()
    {
        var step = Step("a", 2, 1);
        step.Play();
        Assert.Equal("", After(0.9));
        Assert.Equal("a", After(0.2));
        Assert.Equal("a.", After(2));
        Assert.False(step.IsPlaying);
        step.Play();
        step.Stop();
        Assert.Equal("a", After(0));
        step.Kill();
        Assert.Equal("", After(9));
        step.Play();
        step.Play();
        Assert.Equal("a a.", After(9));
    }

    [Fact]
    public void A_timer_runs_its_start_now_and_its_callback_after_the_time()
    {
        DelayAction? timer = null;
        timer = new DelayAction(2, () => _log.Add("start"), () => _log.Add($"end {timer!.IsPlaying}"));
        timer.Play();
        Assert.Equal("start", After(1.9));
        Assert.Equal("end False", After(0.1));
    }

    [Fact]
    public void A_sequence_plays_in_order_waits_when_told_and_ends_once()
    {
        var sequence = new ActionSequence();
        sequence.PlayCallBack.AddCompleteMethod(() => _log.Add("end"));
        sequence.AppendAction(Step("a", 1));
        sequence.AppendAction(Step("b", 0, goesOn: false));
        sequence.AppendAction(Step("c", 1));
        Assert.Equal(2, sequence.PlayTime);
        sequence.Play();
        // b has no length, so it starts and ends while a's end is being handled; as it doesn't go
        // on by itself, c waits for PlayNextChildAction.
        Assert.Equal("a b b. a.", After(5));
        sequence.PlayNextChildAction();
        Assert.Equal("c end c.", After(5));
        sequence.PlayNextChildAction();
        Assert.Equal("", After(5));
    }

    [Fact]
    public void Going_on_by_hand_does_not_go_on_twice()
    {
        var sequence = new ActionSequence();
        foreach (var name in "abc") sequence.AppendAction(Step(name.ToString(), 1));
        sequence.Play();
        _stage.Advance(0.5);
        // Starts b at 0.5, so a's end at 1 must not start c; b's end at 1.5 does.
        sequence.PlayNextChildAction();
        Assert.Equal("a b a.", After(0.75));
        Assert.Equal("c b. c.", After(5));
    }

    [Fact]
    public void A_sequence_can_be_refilled_and_replayed_from_its_own_callbacks()
    {
        var sequence = new ActionSequence();
        var first = Step("a", 1);
        var rounds = 0;
        first.PlayCallBack.AddCompleteMethod(() =>
        {
            if (++rounds == 3) return;
            sequence.RemoveAll();
            sequence.AppendAction(first);
            sequence.AppendAction(Step("b" + rounds, 1));
            sequence.Play();
        });
        sequence.AppendAction(first);
        sequence.Play();
        // The second refill removes b1 while it runs; the Replace leaves open whether such a step
        // still completes.
        Assert.Equal("a a. a b1 a. a b2 a. b2.", After(9).Replace("b1. ", ""));
    }

    [Fact]
    public void A_group_ends_with_its_longest_step_and_an_empty_one_at_once()
    {
        var group = new ActionParallel();
        group.PlayCallBack.AddCompleteMethod(() => _log.Add("end"));
        group.Play();
        Assert.Equal("end", After(0));
        group.AppendAction(Step("a", 1, 1));
        group.AppendAction(Step("b", 1));
        group.Play();
        Assert.Equal("b a b.", After(1.5));
        // a waits 1 and lasts 1, so the group ends at 2, though b was done at 1.
        Assert.Equal("end a.", After(1));
    }

    [Fact]
    public void A_looping_step_without_length_takes_a_frame_each_time()
    {
        var step = Step("a", 0);
        step.Loop = true;
        step.Play();
        After(0);
        Assert.Equal("a a.", After(1 / 60.0));
        step.Kill();
        Assert.Equal("", After(1));
    }
}
