namespace Game.Actions.Awards;

/// <summary>The award kinds with a class of their own. Each feature adds its own, from a module initializer in its own file.</summary>
public static class AwardTable
{
    const string Prefix = "AwardManager.", Suffix = "Award";

    public static void Add(string kind, Func<AwardNode> make) => TypeUtil.Register(Prefix + kind + Suffix, _ => make());

    internal static AwardNode Make(string kind) =>
        TypeUtil.IsRegistered(Prefix + kind + Suffix) ? TypeUtil.GetInstanceByName<AwardNode>(Prefix + kind + Suffix) : new();
}
