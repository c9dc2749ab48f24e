namespace Server.Events.TreasureHunt;

public sealed class TreasureHuntRules : EventRules
{
    public const string Box = "TreasureHunterGameBox", Clown = "TreasureHunterGameClown";

    /// <summary>The board, a line for each island and a letter for each node; a dot is an empty one.</summary>
    public List<string> Islands = [];

    /// <summary>What lies on a node, by its letter: a prize, or the type of a box or clown.</summary>
    public Dict Letters = [];

    /// <summary>By the box's type: its sure "reward", and a table of which it holds one "more".</summary>
    public Dict Boxes = [];

    /// <summary>Hourly bonuses picked up with each step.</summary>
    public double StepCoins;

    public int Slots = 4, MagicRolls = 10, MagicBoxes = 2, ClownNumbers = 3;

    /// <summary>That the clown's die shows the wanted number.</summary>
    public double ClownChance = 0.5;

    public List<object?> ClownReward = [], FinalAward = [];

    internal int NodeCount => Islands.Sum(static island => island.Length);

    /// <param name="node">From 1.</param>
    internal Dict? On(int node)
    {
        foreach (var island in Islands)
        {
            if (node >= 1 && node <= island.Length)
                return Letters.GetValueOrDefault(island[(node - 1)..node]) is var thing && thing is string type
                    ? Awards.Of(type, 1) : thing as Dict;
            node -= island.Length;
        }
        return null;
    }

    internal string KindOn(int node) => DictionaryUtil.GetDictStringByKey(On(node), "Type");
    internal static bool IsBox(string kind) => kind.StartsWith(Box, StringComparison.Ordinal);

    /// <summary>The board as clients read it, node by node.</summary>
    internal Dict Map()
    {
        Dict prizes = [], boxes = [], clowns = [];
        for (var (node, last) = (1, NodeCount); node <= last; node++)
        {
            if (On(node) is not { } thing) continue;
            (KindOn(node) == Clown ? clowns : IsBox(KindOn(node)) ? boxes : prizes)[$"{node}"] =
                new List<object?> { thing };
        }
        return new() { ["normalReward"] = prizes, ["boxReward"] = boxes, ["clownReward"] = clowns };
    }
}
