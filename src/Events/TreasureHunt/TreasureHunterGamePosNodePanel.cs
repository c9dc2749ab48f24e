using System.Numerics;

namespace Events.TreasureHunt;

/// <summary>
/// Lays the board out: a chain of islands, with stones spread along the road "Way" of each. Only the islands in sight,
/// and what lies on them, are switched on.
/// </summary>
public sealed class TreasureHunterGamePosNodePanel : Component
{
    readonly List<Node> _isles = [], _stones = [];

    /// <summary>The parts that take turns, and that with the goal.</summary>
    public List<string> isles = [];
    public string lastIsle = "";

    public int stonesPerIsle = 18;

    /// <summary>What holds the islands, and the stone that is copied.</summary>
    public Node land = null!, stone = null!;

    /// <summary>The first is that of node 1.</summary>
    public IReadOnlyList<Node> Stones => _stones;

    public Node Goal => _isles[^1].Find("Goal")!;

    /// <summary>Widens the scrolled content to hold them all.</summary>
    public void Lay(int count, Node content)
    {
        var (number, right) = ((count + stonesPerIsle - 1) / stonesPerIsle, 0f);
        for (var i = 0; i < number; i++)
        {
            var isle = Templates.Load(i == number - 1 ? lastIsle : isles[i % isles.Count])!;
            var size = isle.SizeDelta;
            isle.ActiveSelf = false;
            _isles.Add(land.Add(isle).Box(right, 0, size.X, size.Y));
            right += size.X;
        }
        content.OffsetMax += new Vector2(right, 0);
        foreach (var isle in _isles)
        {
            var (way, here) = (isle.Get<Road>("Way")!, Math.Min(stonesPerIsle, count - _stones.Count));
            // A road's end is the next one's beginning.
            foreach (var place in way.Spread(isle == _isles[^1] ? here : here + 1).Take(here))
            {
                var made = Node.Add(Copy.Of(stone));
                _stones.Add(made);
                (made.Name, made.WorldPosition) = (FormattableString.Invariant($"PosNode_{_stones.Count}"),
                    way.Node.ToWorld(place));
            }
        }
    }

    /// <summary>The stone under the piece is golden, and those behind it are worn.</summary>
    public void MarkWay(int here)
    {
        foreach (var (i, made) in _stones.Index())
            made.Get<Image>()!.Style = i + 1 < here ? "stepPast" : i + 1 == here ? "stepHere" : "step";
    }

    /// <summary>Switches on what lies between two places of the stage, and all else off.</summary>
    /// <param name="shown">Takes each node's number and whether it is in sight.</param>
    public void Show(float left, float right, Action<int, bool> shown)
    {
        foreach (var (i, isle) in _isles.Index())
        {
            var seen = isle.WorldPosition.X + isle.Size.X / 2 > left && isle.WorldPosition.X - isle.Size.X / 2 < right;
            if (seen == isle.ActiveSelf) continue;
            isle.ActiveSelf = seen;
            for (var k = i * stonesPerIsle; k < Math.Min(_stones.Count, (i + 1) * stonesPerIsle); k++)
                shown(k + 1, _stones[k].ActiveSelf = seen);
        }
    }
}
