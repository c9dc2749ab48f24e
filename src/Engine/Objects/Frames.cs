/*
 * Keeps the lists that drive Started, Update and LateUpdate. Component.Wake calls Add on each
 * show, which enters the component by the hooks its type overrides. Hiding takes nothing out: the
 * next walk sees that Running is false and acts on it. Start has to come before the other two,
 * since it clears StartDue, and both pass over a component while that is set.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.Objects;

/// <summary>Who gets frames: only components that override a frame hook are visited.</summary>
sealed class Frames
{
    [Flags]
    enum Hooks { None = 0, Start = 1, Update = 2, Late = 4 }

    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    readonly List<Component> _starting = [];
    readonly Roll _updates = new(), _lates = new();

    public void Add(Component component)
    {
        var hooks = Known.GetOrAdd(component.GetType(), Read);
        if (hooks == Hooks.None) return;
        if (component.FirstShow)
        {
            // A later show must not queue it again. A type without its own Started is queued too,
            // so its first Update also waits for Start.
            component.FirstShow = false;
            component.StartDue = true;
            _starting.Add(component);
        }
        if ((hooks & Hooks.Update) != 0) _updates.Add(component);
        if ((hooks & Hooks.Late) != 0) _lates.Add(component);
    }

    /// <summary>
    /// Runs the first-frame hooks of all that was shown before this frame; a hidden one keeps its turn.
    /// </summary>
    public void Start()
    {
        // Hooks may add entries, which lie past count and wait for the next call. With 4 entries,
        // one of them hidden, and one added meanwhile, removing 3 from index 1 leaves the hidden
        // one and the newcomer.
        var count = _starting.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = _starting[i];
            if (component.Destroyed) continue;
            if (!component.Running)
            {
                _starting[kept++] = component;
                continue;
            }
            component.StartDue = false;
            component.Start();
        }
        _starting.RemoveRange(kept, count - kept);
    }

    public void Update() => _updates.Run(late: false);
    public void LateUpdate() => _lates.Run(late: true);

    static Hooks Read(Type type)
    {
        var found = Hooks.None;
        foreach (var (name, hook) in new[] { ("Started", Hooks.Start), ("Update", Hooks.Update),
            ("LateUpdate", Hooks.Late) })
        {
            var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, []);
            // The lookup finds inherited methods too, so the declaring class tells an override
            // from the empty base hook.
            if (method != null && method.DeclaringType != typeof(Component)) found |= hook;
        }
        return found;
    }

    /// <summary>
    /// A list that can change while it is walked: who comes late waits for the next frame, who goes is passed over.
    /// </summary>
    sealed class Roll
    {
        readonly List<Component> _members = [];
        readonly HashSet<Component> _listed = [];

        public void Add(Component component)
        {
            // One hidden and shown again between two walks is still in the list; a second entry
            // would step it twice a frame.
            if (_listed.Add(component)) _members.Add(component);
        }

        public void Run(bool late)
        {
            int count = _members.Count, kept = 0;
            for (var i = 0; i < count; i++)
            {
                var component = _members[i];
                if (!component.Running)
                {
                    // Has to leave the set as well as the list, or Add would refuse it when it is
                    // next shown.
                    _listed.Remove(component);
                    continue;
                }
                _members[kept++] = component;
                if (component.StartDue) continue;
                if (late) component.LateStep();
                else component.Step();
            }
            if (kept < count) _members.RemoveRange(kept, count - kept);
        }
    }
}
