namespace Game.Data;

/// <summary>
/// The untyped tree that configuration, server replies and saved state live in. Keys keep the order in which
/// they were added, also after removals. Values are null, bool, long, double, string, <c>List&lt;object?&gt;</c>
/// and <see cref="Dict"/>; code may also put int and float in. Trees are shared by reference.
/// Read them with <see cref="DictionaryUtil"/>, parse and print them with <see cref="Json"/>.
/// </summary>
public sealed class Dict : OrderedDictionary<string, object?>
{
    public Dict() { }

    public Dict(IEnumerable<KeyValuePair<string, object?>> entries) : base(entries) { }

    /// <summary>With its own branches and lists; all other values are shared.</summary>
    public Dict Copy() => new(this.Select(static entry => KeyValuePair.Create(entry.Key, Copy(entry.Value))));

    static object? Copy(object? value) => value switch
    {
        Dict branch => branch.Copy(),
        List<object?> list => list.ConvertAll(Copy),
        _ => value,
    };

    public override string ToString() => Json.Write(this);
}
