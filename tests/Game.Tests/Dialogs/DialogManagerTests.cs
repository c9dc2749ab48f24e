/*
 * Runs the dialog queue of DialogManager on a bare Stage, with small dialog classes and nodes
 * built in code instead of real screens. The generic Open helper gives each dialog an action and a
 * close callback that write to _log: "X+" at the start, "X closed" from the callback, "X-" at
 * completion. Tests step the stage by hand, compare Showing with the names they expect, and read
 * the log through Taken, which also empties it. The order of the log entries is part of what is
 * tested.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Objects;
using Engine.Timing;
using Game.Actions;
using Game.Dialogs;

namespace Game.Tests.Dialogs;

public sealed class DialogManagerTests : IDisposable
{
    readonly Stage _stage = new(seed: 1);
    readonly List<string> _log = [];

    public class First : UIDialog;
    public class Second : UIDialog;
    public class Third : UIDialog;

    /// <summary>
    /// Throws while its screen is being set up. The exception reaches the stage's OnError, which
    /// logs "error".
    /// </summary>
    public sealed class Broken : UIDialog
    {
        public override void InitUI() => throw new InvalidOperationException("no parts");
    }

    /// <summary>
    /// Closes itself from within InitUI, while the call that opens it is still running.
    /// </summary>
    public sealed class Hasty : UIDialog
    {
        public override void InitUI() => ForceClose();
    }

    /// <summary>
    /// Ignores Close, so it leaves only if the manager ends it in some other way.
    /// </summary>
    public sealed class Busy : UIDialog
    {
        public override void Close() { }
    }

    public DialogManagerTests() => _stage.OnError = (e, _) => _log.Add("error");

    static Node Template(string path, string name)
    {
        var node = new Node(name);
        // An order of 7 is none of those the tests expect, so a 1 or 3 read later must have been
        // set by the manager.
        node.Add("inner").Add(new Canvas { Order = 7 });
        return node;
    }

    QMAction Action(string name)
    {
        var action = new QMAction();
        action.SetOnStart(() => _log.Add($"{name}+")).SetOnComplete(() => _log.Add($"{name}-"));
        return action;
    }

    /// <summary>
    /// The loader passed along is Template, which names the node as the manager asks; that name is
    /// what Showing reads.
    /// </summary>
    void Open<T>(bool atOnce = false, Action<T>? init = null) where T : UIDialog, new()
    {
        var name = typeof(T).Name;
        void Close() => _log.Add($"{name} closed");
        if (atOnce) DialogManager.OpenAtOnce(Action(name), init, Close, Template);
        else DialogManager.Open(Action(name), init, Close, Template);
    }

    /// <summary>
    /// The names run from the bottom dialog to the top one.
    /// </summary>
    string Showing => string.Join(" ", DialogManager.Instance.Showing.Select(d => d.Node.Name));

    string Taken()
    {
        var text = string.Join(", ", _log);
        _log.Clear();
        return text;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_new_place_is_seen_before_anything_opens_over_it_unasked()
    {
        _stage.Enter();
        // The second call shortens the wait set by the first. First is still missing after 28
        // frames and has come in by the 32nd, which a wait of 6 would not allow.
        DialogManager.Instance.LetLook(6);
        // The place is painted sooner than that.
        DialogManager.Instance.LetLook(0.5);
        Open<First>();
        // This action is owned by an event, so even OpenAtOnce brings nothing in during the look.
        // Second, whose action has no owner, comes in at once.
        DialogManager.OpenAtOnce<Third>(new QMAction { owner = new QMEvent() }, loadGameobjet: Template);
        Open<Second>(atOnce: true);
        Assert.Equal("Second", Showing);
        // The cover is lifted while a dialog shows, or Second could not be used. It returns once
        // Second is gone and First still waits.
        Assert.False(IsCovered());
        DialogManager.Instance.Showing[0].ForceClose();
        for (var frame = 0; frame < 28; frame++) _stage.Step();
        Assert.Equal("", Showing);
        Assert.True(IsCovered(), "The player could begin what the dialog would then cover");
        for (var frame = 0; frame < 4; frame++) _stage.Step();
        Assert.Equal("First", Showing);
        Assert.False(IsCovered());

        static bool IsCovered() => DialogManager.Instance.RootTB.GetBelow<TouchArea>(hidden: false) != null;
    }

    [Fact]
    public void Dialogs_wait_for_their_turn_and_a_missing_one_holds_up_nobody()
    {
        Open<First>();
        // The loader returns null, so there is never a node to show. The action still starts and
        // completes and the close callback still runs, or whoever waits for them would hang.
        DialogManager.Open<Second>(Action("lost"), null, () => _log.Add("lost closed"), (_, _) => null);
        Open<Third>();
        Assert.Equal("First", Showing);
        DialogManager.Close<First>();
        Assert.Equal("First", Showing); // It has not come in yet.
        _stage.Step();
        // After one frame First can be closed. The close finishes within the call, and the queue
        // passes over the lost dialog and opens Third before Showing is read.
        DialogManager.Close<First>();
        Assert.Equal("Third", Showing);
        Assert.Equal("First+, First closed, First-, lost+, lost closed, lost-, Third+", Taken());
    }

    [Fact]
    public void A_dialog_on_top_moves_down_when_the_one_below_closes()
    {
        Open<First>();
        Open<Second>(atOnce: true);
        _stage.Step();
        Assert.Equal("First Second", Showing);
        int Order<T>() where T : UIDialog =>
            DialogManager.Instance.Showing.OfType<T>().Single().Node.Get<Canvas>("inner")!.Order;
        // The lowest dialog gets order 1 and the next one 3. When First goes, Second drops from 3
        // to 1.
        Assert.Equal((1, 3), (Order<First>(), Order<Second>()));
        DialogManager.Close<First>();
        Assert.Equal(1, Order<Second>());
    }

    /// <summary>
    /// The error of Broken is logged before its start, yet start, close and completion still
    /// follow. First can start only after the failed dialog has completed.
    /// </summary>
    [Theory]
    [InlineData(false, "error, Broken+, Broken closed, Broken-, First+")]
    [InlineData(true, "Hasty+, Hasty closed, Hasty-, First+")]
    public void A_dialog_that_fails_or_closes_while_it_is_made_frees_the_queue(bool hasty, string expected)
    {
        if (hasty) Open<Hasty>();
        else Open<Broken>();
        Open<First>();
        _stage.Step();
        Assert.Equal("First", Showing);
        Assert.Equal(expected, Taken());
    }

    [Fact]
    public void Closing_all_takes_those_on_their_way_in_too_and_those_that_wait()
    {
        Open<Busy>();
        _stage.Step();
        DialogManager.ClearAndCloseAllDialogs();
        _stage.Step();
        // Busy does nothing in Close, so this log shows that closing all does not depend on that
        // method.
        Assert.Equal("Busy+, Busy closed, Busy-", Taken());
        // An entrance of 1 second keeps First on its way in after a single step. Second lies over
        // it and Third waits in the queue, so the next call meets all three states.
        Open<First>(init: d => (d.UIAnimationIn, d.AppearTime) = (UIAnimation.Scale, 1));
        Open<Second>(atOnce: true);
        Open<Third>();
        _stage.Step();
        Assert.Equal(UIDisplayState.Showining, DialogManager.Instance.Showing[0].MUIDisplayState);
        DialogManager.ClearAndCloseAllDialogs();
        _stage.Step();
        Assert.Empty(DialogManager.Instance.Root.Children);
        // Opening once more shows that the queue was left free and not stuck on a dialog that was
        // removed.
        Open<First>();
        Assert.Equal("First", Showing);
    }

    [Fact]
    public void A_window_closes_by_itself_and_tells_once()
    {
        Open<First>(init: d =>
        {
            (d.UIAnimationIn, d.AppearTime, d.UIAnimationOut, d.DisappearTime) = (UIAnimation.Animator, 0.5f,
                UIAnimation.Animator, 0.5f);
            (d.AutoQuit, d.DisplayTime) = (true, 1);
        });
        // The entrance takes 0.5 and the display 1, so the dialog would leave at 1.5. At 1.4 it
        // must still be Normal, which holds only if the display time starts after the entrance.
        _stage.Advance(1.4);
        Assert.Equal(UIDisplayState.Normal, DialogManager.Instance.Showing[0].MUIDisplayState);
        DialogManager.Instance.Showing[0].ForceClose();
        // Runs past 1.5, when the dialog would have quit by itself. The log must still hold one
        // close and one completion.
        _stage.Advance(1);
        Assert.Equal("First+, First closed, First-", Taken());
    }

    /// <summary>
    /// In the second row no dialog is open for a frame, so the darkness has to outlast the one that
    /// closed. In the last two rows no dialog follows and it must fade to nothing.
    /// </summary>
    [Theory]
    [InlineData("the next opens", true)]
    [InlineData("the next opens a frame later", true)]
    [InlineData("nothing follows", false)]
    [InlineData("all close", false)]
    public void The_place_stays_dark_from_one_dialog_to_the_next_but_not_without_one(string what, bool stays)
    {
        Veiled<First>(() =>
        {
            if (what == "the next opens") Veiled<Second>();
            else if (stays) Later.After(Clock.Step, () => Veiled<Second>());
        });
        _stage.Advance(1);
        var (dark, least) = (Darkness(), 1f);
        DialogManager.Close<First>();
        if (what == "all close") DialogManager.ClearAndCloseAllDialogs();
        // Keeps the lowest darkness of 60 frames, so that even a flicker of one frame between the
        // dialogs is caught.
        for (var frame = 0; frame < 60; frame++)
        {
            _stage.Step();
            least = MathF.Min(least, Darkness());
        }
        Assert.Equal(0.88f, dark, 0.01f);
        Assert.Equal(stays ? dark : 0, least, 0.01f);
        // With a successor just one child may remain, so a veil kept for the change must not stay
        // behind beside the new dialog.
        Assert.Equal(stays ? 1 : 0, DialogManager.Instance.Root.Children.Count);

        void Veiled<T>(Action? closed = null) where T : UIDialog, new() =>
            DialogManager.Open<T>(null, null, closed, (path, name) =>
            {
                var node = new Node(name);
                node.Add("BlackMask").Stretch().Add(new Image { Style = "veil", Alpha = 0.88f });
                node.Add(new Engine.Animation.Animator { Clips = "dialog" });
                return node;
            });

        // Multiplies the light that each visible veil lets through. One full veil gives 1 - 0.12 =
        // 0.88, two would give 1 - 0.12 * 0.12 = 0.9856, and none gives 0.
        static float Darkness() => 1 - DialogManager.Instance.Root.GetAllBelow<Image>(hidden: false)
            .Aggregate(1f, (light, veil) => light * (1 - veil.Alpha * Group.AlphaOf(veil.Node)));
    }

    [Fact]
    public void A_dialog_whose_screen_names_no_way_out_leaves_by_its_clip_and_hears_no_second_tap()
    {
        // The typed parameter of the empty init tells the compiler which dialog to open. The init
        // sets no animation, so the way out has to come from the animator on the node.
        DialogManager.Open(Action("First"), (First _) => { }, () => _log.Add("closed"), (path, name) =>
        {
            var node = Template(path, name);
            node.Add(new Engine.Animation.Animator { Clips = "dialog" });
            return node;
        });
        _stage.Advance(1);
        var dialog = DialogManager.Instance.Showing[0];
        var accept = dialog.Node.Add("accept").Add<Button>();
        accept.Clicked.Add(() =>
        {
            _log.Add("accepted");
            dialog.Close();
        });
        accept.Click();
        _stage.Advance(0.1);
        // The dialog is already leaving, so this click must add no second "accepted" to the log.
        accept.Click();
        Assert.Equal(("out", UIDisplayState.Showouting), (dialog.animator!.Playing, dialog.MUIDisplayState));
        _stage.Advance(0.4);
        Assert.Equal("First+, accepted, closed, First-", Taken());
    }
}
