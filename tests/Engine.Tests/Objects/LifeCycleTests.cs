/*
 * Checks the life of nodes and components: the order of hooks, changes made from within hooks,
 * copies, paths, places, routines and the message bus. Make puts a Witness on the stage, whose
 * hooks write to the fixture's log, and the tests act on the tree and compare what Taken returns.
 * Since Taken also empties the log, each comparison covers what happened since the one before.
 * Time moves when a test calls Step or Advance, so anything put off until a step stays unseen
 * before that.
 */
using System.Collections;
using System.Numerics;
using Engine.Objects;
using Engine.Timing;

namespace Engine.Tests.Objects;

public class LifeCycleTests : StageFixture
{
    sealed class Witness : Component
    {
        public string Id = "";
        public Node? Friend;
        public List<Node> Friends = [];
        /// <summary>
        /// KeepOut leaves the member out of copies, so a copied witness has no log and stays
        /// silent.
        /// </summary>
        [KeepOut] public List<string>? Log;
        [KeepOut] public Action? OnCreated;
        void Say(string what) => Log?.Add($"{Id}:{what}");
        protected override void Created() { Say("created"); OnCreated?.Invoke(); }
        protected override void Shown() => Say("shown");
        protected override void Started() => Say("started");
        protected override void Update() => Say("update");
        protected override void Hidden() => Say("hidden");
        protected override void Gone() => Say("gone");
    }

    /// <summary>
    /// The witness gets its Id and Log before the node joins the tree, because joining an active
    /// parent calls Created and Shown at once.
    /// </summary>
    Witness Make(string id, Node? parent = null, bool active = true)
    {
        var node = new Node(id) { ActiveSelf = active };
        var witness = node.Add(new Witness { Id = id, Log = _log });
        (parent ?? _stage.Root).Add(node);
        return witness;
    }

    [Fact]
    public void Hooks_come_in_order_and_parents_first()
    {
        var a = Make("a", active: false);
        Make("b", a.Node);
        // Nothing is called under a hidden parent, even for b, which is active itself.
        Assert.Equal("", Taken());
        a.Node.ActiveSelf = true;
        Assert.Equal("a:created a:shown b:created b:shown", Taken());
        _stage.Step();
        // Started waits for the next step and comes for both witnesses before either is updated.
        Assert.Equal("a:started b:started a:update b:update", Taken());
        a.Node.ActiveSelf = false;
        a.Node.ActiveSelf = true;
        // Hiding and showing again repeats Hidden and Shown at once, but not Created, and the next
        // step brings no second Started.
        Assert.Equal("a:hidden b:hidden a:shown b:shown", Taken());
        a.Node.Destroy();
        Assert.True(a.Exists());
        _stage.Step();
        // Destroy waits too: the nodes still get the update of this step, then are hidden parents
        // first and let go children first.
        Assert.Equal("a:update b:update a:hidden b:hidden b:gone a:gone", Taken());
        Assert.False(a.Exists() || a.Node.Exists());
    }

    [Fact]
    public void A_hook_may_change_the_tree_around_it_and_errors_stop_nobody()
    {
        var errors = new List<string>();
        _stage.OnError = (_, where) => errors.Add(where);
        var top = new Node("top");
        // The top node is not on the stage yet, so the OnCreated actions can be set before a hook
        // runs.
        foreach (var id in new[] { "x", "y", "z" }) top.Add(id).Add(new Witness { Id = id, Log = _log });
        top.Get<Witness>("x")!.OnCreated = () => top.Find("x")!.DestroyNow();
        top.Get<Witness>("y")!.OnCreated = () => throw new InvalidOperationException();
        top.Get<Witness>("z")!.OnCreated = () => Make("late", top);
        _stage.Root.Add(top);
        // x removes itself in Created and so is never shown, but still gets Gone. The error in y
        // does not keep it from being shown. The child added by z goes through both its hooks
        // before z itself is shown.
        Assert.Equal("x:created x:gone y:created y:shown z:created late:created late:shown z:shown", Taken());
        Assert.Equal("Witness.Created on 'top/y'", Assert.Single(errors));
    }

    [Fact]
    public void A_copy_keeps_values_and_points_at_its_own_children()
    {
        var outside = new Node("outside");
        var source = Make("s");
        var child = source.Node.Add("child");
        child.Box(10, 20, 30, 40);
        source.Friend = child;
        source.Friends = [child, outside];
        var copy = Copy.Of(source.Node, _stage.Root, "copy").Get<Witness>()!;
        Assert.Equal("s", copy.Id);
        Assert.Null(copy.Log);
        // A reference to a node inside the copied tree is turned to its twin in the copy; one that
        // points outside, as in Friends below, stays as it is.
        Assert.Same(copy.Node.Find("child/"), copy.Friend);
        Assert.Equal([copy.Friend!, outside], copy.Friends);
        Assert.Equal(new Vector2(30, 40), copy.Friend!.Size);
    }

    /// <summary>
    /// An empty path means the node itself, empty steps between or after slashes are skipped, and a
    /// missing step gives null.
    /// </summary>
    [Theory]
    [InlineData("", "top")]
    [InlineData("a/b/", "b")]
    [InlineData("a//b", "b")]
    [InlineData("a/none", null)]
    public void Paths_find_hidden_children(string path, string? found)
    {
        var top = new Node("top");
        top.Add("a").Add("b").ActiveSelf = false;
        Assert.Equal(found, top.Find(path)?.Name);
    }

    [Fact]
    public void Places_follow_anchors_offsets_and_parents()
    {
        var panel = _stage.Root.Add("panel").Box(0, 0, 200, 100);
        // The stage's middle is 0, 0 and its upper left corner -640, 360. The panel's middle lies
        // 100 right of and 50 below that corner.
        Assert.Equal(new Vector2(-540, 310), panel.WorldPosition);
        var cell = panel.Add("cell").Stretch();
        cell.SetAnchors(new(0, 1), new(1, 2));
        // Anchors from 1 to 2 in height put the cell one panel height above the panel: 310 + 100 =
        // 410.
        Assert.Equal(new Vector2(-540, 410), cell.WorldPosition);
        panel.Scale = new(2);
        // The panel scales about its middle, so the cell's distance doubles to 200: 310 + 200 =
        // 510.
        Assert.Equal(new Vector2(-540, 510), cell.WorldPosition);
        cell.SetParent(_stage.Root, keepPlace: true);
        Assert.Equal(new Vector2(-540, 510), cell.WorldPosition);
        // To stay in place under an unscaled parent, the cell takes over the panel's scale.
        Assert.Equal(new Vector2(2), cell.Scale);
        cell.SizeDelta = new(10, 10);
        Assert.True(cell.Contains(cell.WorldPosition));
    }

    [Fact]
    public void Routines_wait_nest_and_end_with_their_node()
    {
        IEnumerator Inner()
        {
            _log.Add("in");
            yield return null;
            _log.Add("out");
        }

        IEnumerator Steps()
        {
            _log.Add("0");
            yield return Wait.Seconds(0);
            _log.Add("1");
            yield return Inner();
            yield return Wait.Seconds(0.5);
            _log.Add("2");
            yield return Wait.Seconds(9);
            _log.Add("never");
        }

        var owner = _stage.Root.Add("o").Add<Witness>();
        var routine = owner.Run(Steps());
        // Run goes on to the first yield at once, without waiting for a step.
        Assert.Equal("0", Taken());
        _stage.Step();
        // Even a wait of 0 seconds lasts until the next step. The nested routine then starts
        // within that same step.
        Assert.Equal("1 in", Taken());
        _stage.Step();
        Assert.Equal("out", Taken());
        _stage.Advance(0.5);
        Assert.Equal("2", Taken());
        owner.Node.ActiveSelf = false;
        _stage.Advance(10);
        // Hiding the node ends the routine for good, so the text after the long wait is not
        // logged.
        Assert.True(routine.Done);
        Assert.Equal("", Taken());
        // On a hidden node a routine is over as soon as Run returns.
        Assert.True(owner.Run(Steps()).Done);
    }

    [Fact]
    public void The_bus_matches_types_and_stands_changes_while_it_speaks()
    {
        var bus = _stage.Bus;
        // Errors go to the same log as the messages, which shows where in the sending they fall.
        _stage.OnError = (_, _) => _log.Add("error");
        void Second(object o) => _log.Add("object");
        void First(string s)
        {
            _log.Add(s);
            bus.Forget<string>("m", Third);
            bus.Listen<string>("m", _ => _log.Add("late"));
            throw new InvalidOperationException();
        }
        void Third(string s) => _log.Add("third");
        bus.Listen<string>("m", First);
        bus.Listen<object>("m", Second);
        bus.Listen<string>("m", Third);
        bus.Listen<string>("m", s => _log.Add(s + "!"));
        bus.Send("m", "hi");
        // Third is forgotten before its turn and is left out, while the listener added during the
        // sending misses this message. Second listens for object and does not hear a string. The
        // error of First does not stop the last listener.
        Assert.Equal("hi error hi!", Taken());
    }
}
