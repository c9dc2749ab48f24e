namespace Engine.Screens;

/// <summary>
/// A part with what it takes, in one word: "TilePortrait:1f42f:sapphire:size=120". Values without a name go to the
/// part's Takes in their order.
/// </summary>
public sealed record PartUse(string Part, IReadOnlyList<string> Values)
{
    public static PartUse Parse(string text)
    {
        var words = text.Split(':');
        return new(words[0], words[1..]);
    }

    public override string ToString() => string.Join(':', Values.Prepend(Part));

    /// <summary>A node that uses the part.</summary>
    internal Draft Draft(Draft part, List<Problem> problems)
    {
        var use = new Draft(ToString(), part.Spot) { Kind = Part };
        var takes = part.Takes.Keys.ToArray();
        for (var i = 0; i < Values.Count; i++)
        {
            if (Values[i].Split('=', 2) is [var name, var value]) use.Values[name] = new(value, part.Spot);
            else if (i < takes.Length) use.Values[takes[i]] = new(Values[i], part.Spot);
            else problems.Add(new(part.Spot, $"'{this}' gives more than {Part} takes"));
        }
        return use;
    }
}
