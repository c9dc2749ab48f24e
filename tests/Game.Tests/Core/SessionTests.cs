/*
 * Exercises the singletons of a session, the order of hooks, and the making of objects by
 * registered name. Every test gets its own Stage, whose OnError collects messages in _errors, so a
 * failure caught inside a hook can still be checked. Dispose ends the stage after the test.
 */
using Engine.Objects;
using Game.Core;

namespace Game.Tests.Core;

public class SessionTests : IDisposable
{
    readonly Stage _stage = new();
    readonly List<string> _errors = [];

    public SessionTests() => _stage.OnError = (e, where) => _errors.Add(e.Message);

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// The private constructor leaves creation to Singleton. It subscribes through Manager, which
    /// ties the subscription to the manager's life.
    /// </summary>
    sealed class Listener : Manager
    {
        public int Heard;
        Listener() => Listen("Ping", () => Heard++);
    }

    sealed class Lasting { Lasting() { } }

    /// <summary>
    /// Asks for itself while it is being built, which must end in an InvalidOperationException and
    /// not in endless recursion.
    /// </summary>
    sealed class Selfish { Selfish() => Singleton<Selfish>.getInstance(); }

    [Fact]
    public void A_sign_up_replaces_managers_and_takes_their_listeners_away()
    {
        var old = Singleton<Listener>.getInstance();
        var lasting = Singleton<Lasting>.getInstance(needClear: false);
        _stage.Bus.Send("Ping");
        // Renewing drops the manager together with its subscription, so the old one misses the
        // second Ping. The instance made with needClear: false stays.
        Session.Current.Renew();
        _stage.Bus.Send("Ping");
        Assert.Equal(1, old.Heard);
        Assert.NotSame(old, Singleton<Listener>.getInstance());
        Assert.Same(lasting, Singleton<Lasting>.getInstance());
        Session.Current.Renew();
        Assert.Equal(0, Singleton<Listener>.getInstance().Heard);
        Assert.Throws<InvalidOperationException>(() => Singleton<Selfish>.getInstance());
    }

    [Fact]
    public void Hooks_run_by_place_and_survive_a_failing_step()
    {
        var hooks = new HookTable<List<string>>("test");
        // Hooks are added out of order on purpose: place decides first, then within, so "12a" runs
        // before "12b" although it was added later.
        hooks.Add(12, "second", l => l.Add("12b"), within: 2);
        hooks.Add(30, "last", l => l.Add("30"));
        hooks.Add(12, "first", l => l.Add("12a"), within: 1);
        hooks.Add(4, "broken", _ => throw new FormatException("bad section"));
        hooks.Add(4, "next", l => l.Add("4"));
        var ran = new List<string>();
        // The upper bound of 29 leaves out the hook at 30. The one that throws is reported with
        // the table's name and its own, and its neighbour at place 4 still runs.
        hooks.Run(ran, to: 29);
        Assert.Equal(["4", "12a", "12b"], ran);
        Assert.Contains("test.broken:", Assert.Single(_errors));
    }

    /// <summary>
    /// Two public constructors make the lookup choose by the arguments it is given.
    /// </summary>
    class Shape(string name, object? size)
    {
        public Shape(string name) : this(name, null) { }
        public string Name => name + size;
    }

    [Fact]
    public void Only_registered_classes_are_made_by_name()
    {
        TypeUtil.Register<Shape>("Shapes.");
        Assert.Equal("round", TypeUtil.GetInstanceByName<Shape>("Shapes.", "Shape", "round").Name);
        Assert.Equal("round5", TypeUtil.GetInstanceByName<Shape>("Shapes.Shape", ["round", 5]).Name);
        // Names are matched by case, and an existing class that was not registered is refused like
        // an unknown one.
        Assert.Throws<TypeLoadException>(() => TypeUtil.GetInstanceByName<Shape>("Shapes.shape", "round"));
        Assert.Throws<TypeLoadException>(() => TypeUtil.GetInstanceByName<object>("System.Diagnostics.Process"));
        // A lone number fits neither constructor. In the next line the class is found, but it is
        // not of the type asked for.
        Assert.Throws<MissingMethodException>(() => TypeUtil.GetInstanceByName<Shape>("Shapes.Shape", 5));
        Assert.Throws<InvalidCastException>(() => TypeUtil.GetInstanceByName<Stage>("Shapes.Shape", "round"));
    }
}
