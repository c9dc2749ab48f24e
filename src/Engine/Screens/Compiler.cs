/*
 * Turns a merged draft into a Blueprint: a flat array of nodes, parents first, each with its
 * component types and the functions that yield their values. Compile drives it in a fixed order.
 * Expand works parts into the tree, with FillIn putting the user's values into their texts; Lay
 * then numbers the nodes that remain, and Limbs resolves classes and members last, because a
 * reference becomes an index that Lay has given out. Mistakes go into the problems list and work
 * goes on, so one run can report several.
 */
using Engine.Objects;

namespace Engine.Screens;

/// <summary>Brings a screen's description together with the classes that it names.</summary>
sealed class Compiler(Vocabulary vocabulary, Func<string, Draft?> parts, List<Problem> problems)
{
    /// <summary>
    /// In the order of Lay, which is also that of the nodes array that Blueprint.Build hands to the
    /// value functions. Nothing empties this list, so an instance serves a single Compile.
    /// </summary>
    readonly List<(Draft Draft, Blueprint.Part Part)> _made = [];
    readonly Dictionary<Draft, int> _index = [];

    public Blueprint Compile(Draft merged)
    {
        var top = merged.Copy();
        // Read before Expand, which overwrites the top's Kind with that of the part beneath it;
        // Blueprint.Build later tests for "Scene" and "Dialog".
        var kind = top.Kind ?? "Node";
        top.SetScope(top);
        FillIn(top, top.Takes, null);
        // The use of a part that is given nothing is called like the part.
        Expand(top, kind == merged.Name ? [] : [merged.Name]);
        Lay(top, -1, new(1280, 720));
        // Values come last: they may point at any node of the screen.
        var made = _made.Select(m => m.Part with { Limbs = Limbs(m.Draft) }).ToArray();
        return new(merged.Name, kind, made, problems);
    }

    void Fail(Spot spot, string text) => problems.Add(new(spot, text));

    /// <summary>Replaces each element that is a part by what the part's file holds.</summary>
    void Expand(Draft draft, HashSet<string> inside)
    {
        var names = new List<string>();
        if (draft.Values.Remove("is", out var named)) Become(draft, named);
        // Underlay gives the draft its part's own Kind, which may name a further part, so this
        // loops until the kind names none.
        while (draft.Kind is { } kind && !Vocabulary.IsPlain(kind) && parts(kind) is { } part)
        {
            // The set holds the parts open between the top and this node. If part A has a child of
            // kind A, the child's Add returns false, and it becomes a "Node" instead of expanding
            // forever.
            if (!inside.Add(kind))
            {
                Fail(draft.Spot, $"'{kind}' holds itself");
                draft.Kind = "Node";
                break;
            }
            names.Add(kind);
            // A copy, because the scope, the filled texts and the child list that Underlay takes
            // over are all changed below.
            part = part.Copy();
            part.SetScope(draft);
            FillIn(part, part.Takes, draft.Values);
            if (Place.SizeOf(part) is { } size)
                foreach (var child in part.Children) child.Room ??= size;
            // FillIn has used these up; left in place, they would be laid over the part as values
            // of its top node.
            foreach (var take in part.Takes.Keys) draft.Values.Remove(take);
            problems.AddRange(draft.Slips(part));
            draft.Underlay(part);
        }
        draft.Children.RemoveAll(c => c.Values.TryGetValue("if", out var condition) && condition.Text is "" or "false");
        foreach (var child in draft.Children) Expand(child, inside);
        inside.ExceptWith(names);
    }

    /// <summary>A node whose part is named by a value, so that whoever uses the screen can choose it.</summary>
    void Become(Draft draft, Draft.Value named)
    {
        var use = PartUse.Parse(named.Text);
        if (parts(use.Part) is not { } part)
        {
            Fail(named.Spot, $"no part '{use.Part}'");
            return;
        }
        draft.Kind = use.Part;
        foreach (var (key, value) in use.Draft(part, problems).Values) draft.Values[key] = value;
    }

    /// <summary>Puts the user's values where a part says {name}; a value that comes out empty is left out.</summary>
    static void FillIn(Draft draft, Dictionary<string, Draft.Value> takes, Dictionary<string, Draft.Value>? given)
    {
        if (takes.Count == 0) return;
        var known = new Dictionary<string, Draft.Value>();
        // A default may name what was taken before it.
        foreach (var (name, standard) in takes)
            known[name] = given != null && given.TryGetValue(name, out var own) ? own : FillIn(standard, known);
        Fill(draft);

        void Fill(Draft part)
        {
            foreach (var (key, value) in part.Values)
            {
                if (!value.Text.Contains('{')) continue;
                var filled = FillIn(value, known);
                // An empty "if" has to stay: Expand reads it as false, and without it would keep
                // the node.
                if (filled.Text.Length == 0 && key != "if") part.Values.Remove(key);
                else part.Values[key] = filled;
            }
            foreach (var child in part.Children) Fill(child);
        }
    }

    static Draft.Value FillIn(Draft.Value value, Dictionary<string, Draft.Value> known)
    {
        foreach (var (name, use) in known)
        {
            var mark = $"{{{name}}}";
            // A text that is nothing but the mark yields the user's value whole, so errors point
            // at the user's spot and paths start in the user's scope. In a longer text just the
            // words go in: with title given as "Hi", "{title}!" becomes "Hi!" and keeps the part's
            // spot and scope.
            if (value.Text == mark) return use.Scope == null ? use with { Scope = value.Scope } : use;
            if (value.Text.Contains(mark)) value = value with { Text = value.Text.Replace(mark, use.Text) };
        }
        return value;
    }

    /// <summary>
    /// Place.Read gets the room by reference, and what it leaves there is the room that the
    /// children are laid in. A layer that is no number is reported and counts as 0.
    /// </summary>
    void Lay(Draft draft, int parent, System.Numerics.Vector2 room)
    {
        var values = draft.Values;
        room = draft.Room ?? room;
        var place = Place.Read(draft, ref room, (v, text) => Fail(v.Spot, text));
        var layer = Read("layer", "0");
        if (!int.TryParse(layer, out var number)) Fail(draft.Spot, $"layer=\"{layer}\" should be a number");
        _index[draft] = _made.Count;
        // Kept aside because the list grows with each child; adding the parent first gives it the
        // lower index that Blueprint.Build relies on.
        var at = _made.Count;
        _made.Add((draft, new(draft.Name, parent, place, Read("active", "true") != "false", Read("tag", ""), number,
            draft.Spot, [])));
        foreach (var child in draft.Children) Lay(child, at, room);

        string Read(string name, string standard) => values.TryGetValue(name, out var value) ? value.Text : standard;
    }

    Blueprint.Limb[] Limbs(Draft draft)
    {
        var dropped = new List<Type>();
        var types = Classes(draft, dropped, Fail);
        var values = types.Select(_ => new List<Blueprint.Given>()).ToArray();
        foreach (var (key, value) in draft.Values)
        {
            if (Place.Knows(key)) continue;
            var dot = key.IndexOf('.');
            var found = false;
            for (var i = 0; i < types.Count && !found; i++)
            {
                // "Label.text" is tried on classes called Label or derived from one. Without a dot
                // the index is -1, so the whole key is looked up, and the first class with such a
                // member takes it.
                if (dot > 0 && !IsCalled(types[i], key[..dot])) continue;
                if (Members.Of(types[i]).Find(key[(dot + 1)..]) is not { } member) continue;
                // Set even when the conversion fails, so that a bad value isn't also reported as
                // an unknown member.
                found = true;
                if (Value(member.Name, member.Type, value) is { } make) values[i].Add(new(member, make, value.Spot));
            }
            // What was written for a component goes with it.
            if (!found && !dropped.Exists(t => Members.Of(t).Find(key[(dot + 1)..]) != null))
                Unknown(draft, key, value, types);
        }
        return [.. types.Select((t, i) => new Blueprint.Limb(t, [.. values[i].OrderBy(v => v.Member.Order)]))];
    }

    /// <summary>
    /// Stays silent for an element whose class wasn't found: Classes has reported that already, and
    /// its members can't be judged.
    /// </summary>
    void Unknown(Draft draft, string key, Draft.Value value, List<Type> types)
    {
        if (types.Count == 0 && key == "text")
            Fail(value.Spot, $"'{draft.Name}' holds a text but is no element that shows one");
        else if (types.Count > 0 || draft.Kind is { } kind && Vocabulary.IsPlain(kind) || draft.Kind == null)
        {
            var element = string.Join(", ", types.Select(t => t.Name).DefaultIfEmpty("a plain node"));
            Fail(value.Spot, $"{element}: no member '{key}'"
                + Vocabulary.Near(key, types.SelectMany(t => Members.Of(t).All).Select(m => m.Name)));
        }
    }

    Func<Node[], object?>? Value(string name, Type type, Draft.Value value)
    {
        try
        {
            if (Conversion.ItemOf(type) is { } itemType)
            {
                // Items are converted now, so bad text becomes a problem here and not in Build;
                // one failed item drops the whole list. Collect runs per build, so trees don't
                // share a list.
                var items = Conversion.Items(value.Text).Select(text => Single(itemType, value with { Text = text }))
                    .ToArray();
                return items.Contains(null) ? null : nodes =>
                    Conversion.Collect(type, itemType, Array.ConvertAll(items, i => i!(nodes)));
            }
            return Single(type, value);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or ContentException)
        {
            Fail(value.Spot, $"{name}: {e.Message}");
            return null;
        }
    }

    Func<Node[], object?>? Single(Type type, Draft.Value value)
    {
        if (!Conversion.IsReference(type))
        {
            if (Conversion.For(type) is not { } convert)
            {
                Fail(value.Spot, $"a {type.Name} can't be written in a screen file");
                return null;
            }
            var constant = convert(value.Text);
            return _ => constant;
        }
        if (value.Scope?.Find(value.Text) is not { } target || !_index.TryGetValue(target, out var index))
        {
            Fail(value.Spot, $"no node '{value.Text}'");
            return null;
        }
        if (type == typeof(Node)) return nodes => nodes[index];
        // Errors in the target's classes are ignored here, since its own Limbs call reports them.
        if (!Classes(target, [], static (_, _) => { }).Exists(type.IsAssignableFrom))
        {
            Fail(value.Spot, $"no {type.Name} on '{value.Text}'");
            return null;
        }
        return nodes =>
        {
            foreach (var component in nodes[index].Components)
                if (type.IsInstanceOfType(component)) return component;
            return null;
        };
    }

    /// <summary>
    /// A node's components. A derived class stands in its base's place; "-Name" takes off what came before.
    /// </summary>
    List<Type> Classes(Draft draft, List<Type> dropped, Action<Spot, string> fail)
    {
        var types = new List<Type>();
        if (draft.Kind is { } kind && !Vocabulary.IsPlain(kind)) Name(kind, draft.Spot);
        if (draft.Values.TryGetValue("components", out var more))
            foreach (var name in more.Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
                Name(name, more.Spot);
        if (draft.Values.TryGetValue("class", out var own)) Name(own.Text, own.Spot);
        return types;

        void Name(string name, Spot spot)
        {
            var off = name.StartsWith('-');
            if (vocabulary.Find(off ? name[1..] : name) is not { } type)
            {
                fail(spot, vocabulary.Explain(name.TrimStart('-')));
            }
            else if (off)
            {
                dropped.AddRange(types.FindAll(type.IsAssignableFrom));
                if (types.RemoveAll(type.IsAssignableFrom) == 0)
                    fail(spot, $"'{draft.Name}' has no {type.Name} to take off");
            }
            else if (!types.Exists(type.IsAssignableFrom))
            {
                // With B derived from A, both "A B" and "B A" come out as B alone: the first puts
                // B at A's position, the second finds A already covered.
                var at = types.FindIndex(type.IsSubclassOf);
                if (at < 0) types.Add(type);
                else types[at] = type;
            }
        }
    }

    /// <summary>
    /// Climbs the base classes, so a key written for a base still reaches the derived class that
    /// replaced it.
    /// </summary>
    static bool IsCalled(Type? type, string name) =>
        type != null && (type.Name.Equals(name, StringComparison.OrdinalIgnoreCase) || IsCalled(type.BaseType, name));
}
