/*
 * Checks how events from the configuration, from server messages and from replies are gathered at
 * an enter point, ordered, run and removed. Start merges the actions and events and initialises
 * both managers; Play then fires a point and closes dialogs until nothing is left open. The
 * recorder in _dialogs serves as the stage's dialog opener, so most expected results are its log,
 * read as one line of text. Tests of server events add them through the manager or through a
 * message or reply, then look at what ran and what is still stored.
 */
using Engine.Objects;
using Game.Actions;
using Game.Core;
using Game.Data;
using Game.Platform;
using Game.Startup;

namespace Game.Tests.Actions;

public class EventTests : GameFixture
{
    readonly Dialogs _dialogs = new();
    static EventManager Manager => EventManager.Instance;

    /// <summary>
    /// The opener is registered before a test body runs, since dialog actions reach the recorder
    /// through this service.
    /// </summary>
    public EventTests() => Stage.SetService<IDialogOpener>(_dialogs);

    /// <summary>
    /// Configure comes before both Init calls, so that the entries are present when the managers
    /// start. Events name their action by its key in the actions given here.
    /// </summary>
    void Start(string events, string actions = "{}")
    {
        Configure($"{{'QMActions': {actions}, 'EnterEvents': {events}}}");
        QMActionManager.getInstance().Init();
        Manager.Init();
    }

    /// <summary>Runs the enter point and names the dialogs in turn; a point stands for the queue's end.</summary>
    string Play(string enterName)
    {
        // The callback notes the end of the queue. A result without the point would mean that the
        // queue got stuck.
        Manager.DoEvent(enterName, true, null, _ => _dialogs.Log.Add("."));
        return _dialogs.CloseAll();
    }

    [Fact]
    public void An_enter_point_shows_its_events_by_priority_one_after_another()
    {
        // A is plain; b fails its condition; gone ends at the present moment and counts as over;
        // the opener refuses c for its small first letter, so the queue moves on. D has started,
        // and its negative EndTime sets no end.
        Start(@"{'Lobby': {
            'a': {'Priority': 10, @A},
            'b': {'Priority': 30, @B, 'ConditionUnit': {'Switch': false}},
            'gone': {'Priority': 50, @Gone, 'EndTime': <now>},
            'c': {'Priority': 40, @missing},
            'd': {'Priority': 5, @D, 'EndTime': -5, 'StartTime': <earlier>}}}"
            .Replace("<now>", $"{Now}").Replace("<earlier>", $"{Now - 1}"));
        // LobbyAfter in the trigger list makes S join the Lobby queue, where its 20 puts it before
        // A with 10 and D with 5.
        Manager.CreateQMEvent(Parse("{'Priority': 20, @S, 'TriggerPoint': 'Shop,LobbyAfter', 'EventID': 's'}"));
        Assert.Equal("S A D .", Play("Lobby"));
        Assert.Equal("S A D .", Play("Lobby"));
        Assert.Equal(("S .", "."), (Play("Shop"), Play("Elsewhere")));
        // Two runs of the Lobby make two showings, counted under the event's key and not under its
        // dialog's name.
        Assert.Equal(2, OneSessionStatistics.GetInstance().GetShowTime("a"));
        Manager.RemoveServerEventByID("s");
        Assert.Equal(".", Play("Shop"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_server_event_waits_in_one_queue_only_and_comes_back_when_it_was_passed_over()
    {
        Start("{}");
        // AtOnce lets the event join whichever point fires next, here P and later Q.
        Manager.CreateQMEvent(Parse("{@Once, 'TriggerPoint': 'AtOnce', 'EventID': 'x'}"));
        Manager.CreateQMEvent(Parse(
            "{@Never, 'TriggerPoint': 'P', 'EventID': 'y', 'ConditionUnit': {'Switch': false}}"));
        Manager.CreateQMEvent(Parse(
            "{'Result': 'Empty', 'TriggerPoint': 'AtOnce', 'Para': {'inbox': {}}, 'EventID': 'z'}"));
        Manager.DoEvent("P");
        Assert.Single(_dialogs.Open);
        // The first queue is still open at Once and holds its events, so a second run of P finds
        // none to take.
        Assert.Equal(0, Manager.DoEvent("P").Count);
        Assert.Equal("Once", _dialogs.CloseAll());
        Assert.Equal("Once .", Play("Q"));
        // After the queues have ended, events are available again, also the one whose condition
        // kept it from running.
        Assert.Equal(2, Manager.GetServerEvent("P").Count);
    }

    [Fact]
    public void Parameters_of_one_event_do_not_reach_the_next()
    {
        // All four events share the action Offer, so merging one event's parameters into the
        // shared dictionary would show up in the next. Para may also be JSON text; a list or torn
        // text adds nothing and leaves the action's own values.
        Start(@"{'P': {
            'one': {'Result': 'Offer', 'Para': {'Coupon': {'multipler': 2}}, 'Log': {'PlaceMent': 'here'}},
            'two': {'Result': 'Offer', 'Para': '{`Coupon`: {`index`: 1}}'},
            'list': {'Result': 'Offer', 'Para': '[1]'},
            'torn': {'Result': 'Offer', 'Para': '{`Cou'}}}",
            "{'Offer': {'Type': 'OpenDialog', 'Para': {'Coupon': {'feature': 'F'}}}}");
        var seen = Manager.GetQMEventGroup("P").getEvents().Select(e => $"{e.qmAction!.para} {e.qmAction.log}");
        // Nested objects are merged key by key, so feature survives beside multipler or index.
        // PlaceMent falls back to the name of the enter point unless the event gives its own.
        Assert.Equal([
            """{"Coupon":{"feature":"F","multipler":2}} {"PlaceMent":"here"}""",
            """{"Coupon":{"feature":"F","index":1}} {"PlaceMent":"P"}""",
            """{"Coupon":{"feature":"F"}} {"PlaceMent":"P"}""",
            """{"Coupon":{"feature":"F"}} {"PlaceMent":"P"}"""], seen);
    }

    [Fact]
    public void Rewards_of_a_reply_follow_its_handling()
    {
        Start("{'Claimed': {'c': {@Configured}}}");
        // The request carries the enter point, the queue's callback and the reply's callback, so
        // the handling of the reply and the events that follow form one queue.
        var request = new WebRequestQMEvent().SetTringgerPoint("Claimed")
            .SetEventGroupCallBack(_ => _dialogs.Log.Add("."))
            .SetRequestCallBackWithOnEnd((reply, _) => _dialogs.Log.Add("reply")).SetPara([], true);
        // The number is skipped, the entry with an unreadable EndTime accounts for the single
        // error, and neither keeps Reward from running.
        Manager.OnRespondRewardInfo(Parse("{'reward': [7, {'EndTime': 'soon'}, {'Priority': 1, @Reward}]}"), false,
            request);
        Assert.Equal("reply Reward Configured .", _dialogs.CloseAll());
        Assert.Single(TakeErrors());
        // The second reply brings no rewards, yet Reward from the first one is shown again.
        Manager.OnRespondRewardInfo([], false, request);
        Assert.Equal("reply Reward Configured .", _dialogs.CloseAll());
    }

    [Fact]
    public void Events_that_run_at_once_run_once_for_each_id_and_always_without_one()
    {
        Start("{}");
        static string Entry(string id) => $"{{@D, 'TriggerPoint': 'AtOnce'{id}}}";
        // Delivers one entry per id, either as a pushed message or as a reply, and returns the
        // dialogs shown followed by the number of server events stored for P.
        string Run(bool pushed, params string[] ids)
        {
            var list = "[" + string.Join(',', ids.Select(Entry)) + "]";
            if (pushed)
            {
                // A pushed message carries its events as JSON text, and the step lets the stage
                // handle it before the result is read.
                Manager.OnMessageReceive(new Dict { ["events"] = Text(list) });
                Stage.Step();
            }
            else Manager.OnRespondRewardInfo(Parse($"{{'reward': {list}}}"), true, null);
            return $"{_dialogs.CloseAll()} {Manager.GetServerEvent("P").Count}";
        }

        // Entries without an id run on every delivery. X and y run once, even when the second
        // delivery comes by the other route.
        Assert.Equal("D D D 0", Run(false, "", "", ", 'EventID': 'x'"));
        Assert.Equal("D D 0", Run(true, "", "", ", 'EventID': 'x'"));
        Assert.Equal("D 0", Run(true, ", 'EventID': 'y'"));
        Assert.Equal(" 0", Run(false, ", 'EventID': 'y'"));
        // Outside the lobby nothing runs and the events are stored instead. The two entries
        // without an id share one, so the count is 1, and w raises it to 2.
        QMCross.IsEnterLobby = false;
        // All are of the same dialog, which gives them their id.
        Assert.Equal(" 1", Run(false, "", ""));
        Assert.Equal(" 2", Run(true, "", ", 'EventID': 'w'"));
        // Text that breaks off must be dropped without an error.
        Manager.OnMessageReceive(new Dict { ["events"] = "[{" });
        Stage.Step();
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_inbox_lists_server_events_and_keeps_repeatable_ones()
    {
        Start("{'Inbox': {'gift': {'Para': {'inbox': {'Priority': 1}}}, 'other': {}}}");
        var heard = new List<string>();
        Stage.Bus.Listen<string>(EventManager.RemoveServerEventMsg, heard.Add);
        // The inbox is sorted by the Priority inside its own block: b with 3, a with 2, gift with
        // 1. The configured event other has no such block and is not listed.
        Manager.CreateQMEvent(Parse("{'EventID': 'a', 'Para': {'inbox': {'Priority': 2, 'no': 0, 'ok': 0}}}"));
        Manager.CreateQMEvent(Parse(
            "{'EventID': 'b', 'Para': {'inbox': {'Priority': 3}, 'ButtonAction': {'TriggerNum': -1}}}"));
        Assert.Equal(["b", "a", "gift"], Manager.GetInboxQmEvent().Select(e => e.eventID));
        Assert.Equal(2, Manager.GetInboxQmEventCount());
        // One dictionary may name several events under different keys. A goes and is announced; b
        // stays because its TriggerNum of -1 makes it repeatable, and an unknown id has no effect.
        Manager.RemoveServerEventByID(Parse("{'EventID': 'a', 'CouponID': 'b', 'PriceCutID': 'none'}"));
        Assert.Equal(["b", "gift"], Manager.GetInboxQmEvent().Select(e => e.eventID));
        Assert.Equal(["a"], heard);
    }

    /// <summary>
    /// Offsets are whole days of 86,400,000 ms around the feature time, here 5. Start offsets are
    /// added, so one day gives 86,400,005; end offsets are subtracted, so three days before gives 5
    /// - 259,200,000.
    /// </summary>
    [Theory]
    [InlineData("{'StartOffsetDict': {'startOffsetDay': 1, 'endOffsetDay': 3}}", 86_400_000 + 5, 3 * 86_400_000 + 5)]
    [InlineData("{'EndOffsetDict': {'startOffsetDay': 3, 'endOffsetDay': 1}}", 5 - 3 * 86_400_000, 5 - 86_400_000)]
    [InlineData("{'StartTime': 1, 'EndTime': 2}", 1, 2)]
    public void Times_can_be_days_from_a_feature(string entry, long start, long end)
    {
        // Both checks can be chained because an entry without the matching offsets passes through
        // with its times unchanged.
        var read = EventManager.CheckEndOffsetDict(EventManager.CheckStartOffsetDict(Parse(entry), 5), 5);
        Assert.Equal((start, end),
            (DictionaryUtil.GetLongByKey(read, "StartTime"), DictionaryUtil.GetLongByKey(read, "EndTime")));
    }

    /// <summary>
    /// A dialog with a bundle gets streamBundle and the path B/Dialog/A unless the entry names its
    /// own values. EventAction opens what the named action describes. The rows with an empty result
    /// open nothing, through unknown names, missing parameters or unusable types, but their event
    /// must still end.
    /// </summary>
    [Theory]
    [InlineData("{'Type': 'OpenDialog', 'Para': {'DialogName': 'A', 'BundleName': 'B'}}",
        "A streamBundle B B/Dialog/A False")]
    [InlineData("{'Type': 'OpenDialog', 'Para': {'DialogName': 'A', 'BundleName': 'B', 'ResourcePath': 'x', "
        + "'LoadType': 'y', 'OpenMethod': 'OpenAtOnce'}}", "A y B x True")]
    [InlineData("{'Type': 'EventAction', 'Para': {'Result': 'Plain'}}", "P localResource   True")]
    [InlineData("{'Type': 'OpenSampleDialog', 'Para': {'type': 'big'}}",
        "BigDialog streamBundle Sample_gold Sample_gold/Dialog/BigDialog True")]
    [InlineData("{'Type': 'OpenSampleDialog', 'Para': {'DialogName': 'Own'}}",
        "Own streamBundle Sample_gold Sample_gold/Dialog/Own False")]
    [InlineData("{'Type': 'EventAction', 'Para': {'Result': 'none'}}", "")]
    [InlineData("{'Type': 'EnterMachine', 'Para': {'machine': 'none'}}", "")]
    [InlineData("{'Type': 'OpenFakeMessageDialog'}", "")]
    [InlineData("{'Type': 'OpenFakeMessageDialog', 'Para': {'Message': 'NoOneHears'}}", "")]
    [InlineData("{'Type': 'ManualQMAction'}", "")]
    [InlineData("{'Type': 'System.Object'}", "")]
    [InlineData("{}", "")]
    public void Actions_open_what_is_configured_and_always_end(string action, string opened)
    {
        // Registered action types outlast a test case, so the dialog is added only once. Its null
        // name leaves the choice to DialogName.
        if (!TypeUtil.IsRegistered("QMActionSystem.OpenSampleDialog"))
            ActionTable.Dialog("OpenSampleDialog", para => para.ContainsKey("type")
                ? new("BigDialog", "Sample_gold", AtOnce: true) : new(null, "Sample_gold"));
        Start("{'P': {'e': {'Result': 'Tried'}}}",
            $"{{'Tried': {action}, 'Plain': {{'Type': 'OpenDialog', 'Para': {{'DialogName': 'P'}}}}}}");
        var ended = 0;
        Manager.GetEvent("P")!.OnComplete = () => ended++;
        Manager.DoEvent("P");
        Assert.Equal(opened, string.Join(';',
            _dialogs.Open.Select(r => $"{r.Dialog} {r.LoadType} {r.BundleName} {r.ResourcePath} {r.AtOnce}")));
        // An opened dialog ends its action only on closing, so this has to come before the count
        // is checked.
        _dialogs.CloseAll();
        Assert.Equal(1, ended);
        Assert.Empty(Errors);
    }
}
