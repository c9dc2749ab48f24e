/*
 * Checks that event queues go on and end correctly when events stay open, end twice, throw, nest
 * or move between queues. Queue builds a group from a short text, and Step acts out the marks of
 * its letter. Steps write to _log and leave their pending ends in _open; Play later calls these in
 * order and returns the log. A point in the log is the end of a queue and a stroke is a closing
 * done by the test.
 */
using Game.Actions;
using Game.Actions.Conditions;

namespace Game.Tests.Actions;

public class QueueTests : GameFixture
{
    readonly List<string> _log = [];
    readonly List<Action> _open = [];

    /// <summary>
    /// Reads a queue: letters are events, brackets queues within. After a letter: ~ stays open like a dialog, * ends
    /// twice, ! throws, ^ throws at its end, ? has a condition that fails.
    /// </summary>
    QMEventGroup Queue(string text)
    {
        // The position is shared by the nested calls of Read, so an inner queue continues where
        // the outer one stopped.
        var at = 0;
        return Read();

        QMEventGroup Read()
        {
            var group = new QMEventGroup { OnEnd = _ => _log.Add(".") };
            while (at < text.Length && text[at] != ')')
            {
                var c = text[at++];
                if (c == ' ') continue;
                // The inner call stops at the closing bracket without consuming it, so the caller
                // steps over it here.
                if (c == '(') { group.Add(Read()); at++; }
                else
                {
                    var marks = "";
                    while (at < text.Length && "~*!^?".Contains(text[at])) marks += text[at++];
                    group.Add(Event(c.ToString(), marks));
                }
            }
            return group;
        }
    }

    QMEvent Event(string id, string marks = "")
    {
        var made = new QMEvent { name = id };
        if (marks.Contains('?')) made.conditionUnit = new Switch(false);
        if (marks.Contains('^')) made.OnComplete = () => throw new InvalidOperationException("late " + id);
        // The action needs its event as owner, which only exists at this point.
        made.qmAction = new Step(_log, _open, id, marks) { owner = made };
        return made;
    }

    sealed class Step(List<string> steps, List<Action> open, string id, string marks) : QMAction
    {
        protected override void Do()
        {
            steps.Add(id);
            // An open step hands over its end for later, any other ends inside its own start. The
            // throw comes after either, so an exception can also strike an event that has already
            // ended.
            if (marks.Contains('~')) open.Add(Finish);
            else Finish();
            if (marks.Contains('!')) throw new InvalidOperationException("broken " + id);
        }

        void Finish()
        {
            // With ! alone the end is never reported, and the queue must go on because of the
            // exception. With * it is reported twice, also when both marks are set.
            if (!marks.Contains('!') || marks.Contains('*')) onEnd();
            if (marks.Contains('*')) onEnd();
        }
    }

    /// <summary>
    /// Closes what is open, the oldest first; a stroke stands for each time that nothing went on by itself.
    /// </summary>
    string Play()
    {
        while (_open.Count > 0)
        {
            _log.Add("|");
            var close = _open[0];
            // The entry is taken out before the call, since closing may start the next event and
            // add to the list.
            _open.RemoveAt(0);
            close();
        }
        return string.Join(' ', _log);
    }

    /// <summary>
    /// In 'a~* b~* c~' the second end of a must not close b, which only just opened. In 'a~! b~ c'
    /// the exception already moved the queue on, so closing a adds a stroke and nothing else. Inner
    /// queues write their point before the outer one continues.
    /// </summary>
    [Theory]
    [InlineData("", ".")]
    [InlineData("a b c", "a b c .")]
    [InlineData("a? b? c", "c .")]
    [InlineData("a? b?", ".")]
    [InlineData("a! b c", "a b c .")]
    [InlineData("a* b c", "a b c .")]
    [InlineData("a*! b c", "a b c .")]
    [InlineData("a^ b^", "a b .")]
    [InlineData("a~ b~ c", "a | b | c .")]
    [InlineData("a~* b~* c~", "a | b | c | .")]
    [InlineData("a~! b~ c", "a b | | c .")]
    [InlineData("a (b~ c?) d", "a b | . d .")]
    [InlineData("() (a () (b*! c~^) ) (d?) e", ". a . b c | . . . e .")]
    public void Every_event_runs_once_and_every_queue_ends_once(string queue, string expected)
    {
        Queue(queue).doAction();
        Assert.Equal(expected, Play());
        // Every ! or ^ gives one reported error, and none of them stops a queue.
        Assert.Equal(queue.Count(c => c is '!' or '^'), TakeErrors().Count);
    }

    [Fact]
    public void Ten_thousand_events_in_a_row_need_no_deep_stack()
    {
        var group = Queue("");
        // These events end while they are being started, so running each from within the end of
        // the last would nest ten thousand calls. The log holds 10,000 letters and one point.
        for (var i = 0; i < 10_000; i++) group.Add(Event("a"));
        group.doAction();
        Assert.Equal(10_001, _log.Count);
    }

    [Fact]
    public void A_queue_whose_open_event_another_one_takes_still_ends()
    {
        QMEventGroup first = Queue("a~ b"), second = Queue("c~");
        var a = first.getEvents()[0];
        first.doAction();
        // A is still open for the first queue when it also becomes a later entry of the second.
        second.Add(a);
        second.doAction();
        // Dropping the pending end of c leaves the second queue waiting. Removing c from it does
        // not start a again, as the unchanged log shows.
        _open.RemoveAt(1);
        second.RemoveQMEvent(second.getEvents()[0]);
        Assert.Equal("a c", string.Join(' ', _log));
        // c never ends. a's dialog closes, and only the queue that opened it goes on.
        Assert.Equal("a c | b .", Play());
    }

    [Fact]
    public void An_event_run_again_while_it_is_open_keeps_both_runs_apart()
    {
        QMEventGroup first = Queue("a~ b"), second = Queue("");
        var a = first.getEvents()[0];
        var completed = 0;
        a.OnComplete = () => completed++;
        first.doAction();
        second.Add(a);
        second.Add(Event("c"));
        // Running a for the second queue releases the first, so b and its point are logged before
        // a appears again.
        second.doAction();
        Assert.Equal("a b . a", string.Join(' ', _log));
        // This is the end of the old run: it completes once but must not move the second queue,
        // which waits for the new run.
        _open[0]();
        Assert.Equal(("a b . a", 1), (string.Join(' ', _log), completed));
        _open[1]();
        // Calling the same end twice counts as one completion and lets c run once.
        _open[1]();
        Assert.Equal(("a b . a c .", 2), (string.Join(' ', _log), completed));
    }

    [Fact]
    public void A_request_heads_its_queue_until_its_callback_ends_it()
    {
        var group = Queue("a");
        var held = new WebRequestQMEvent((reply, success) => _log.Add($"{reply} {success}"));
        // The request goes ahead of a although the position given is past the end of the queue.
        group.Insert(5, held);
        held.SetPara([], true);
        group.doAction();
        Assert.Equal("{} True", Play());
        // A callback given to the constructor leaves the ending to the caller, so a waits until
        // this call.
        held.onEnd();
        Assert.Equal("{} True a .", Play());

        _log.Clear();
        group = Queue("b");
        // With this kind of callback the request ends by itself, even if the callback throws, and
        // b still runs with one error reported.
        group.Insert(0, new WebRequestQMEvent()
            .SetRequestCallBackWithOnEnd((_, _) => throw new InvalidOperationException()));
        group.doAction();
        Assert.Equal("b .", Play());
        Assert.StartsWith("request callback", Assert.Single(TakeErrors()));
    }
}
