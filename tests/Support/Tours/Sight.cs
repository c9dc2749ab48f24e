using System.Numerics;
using Game.Shop;
using Game.Slots.Runtime;

namespace Support.Tours;

/// <summary>A node that isn't hidden or faded out, with what the nodes above it do to it.</summary>
/// <param name="Clip">What masks leave of the stage.</param>
/// <param name="Scrolls">
/// It lies in a list, on a reel or among titles that take turns: their edges cut things by design.
/// </param>
/// <param name="Order">Of its canvas.</param>
sealed record Sight(Node Node, Area Clip, float Alpha, bool Scrolls, int Order)
{
    static readonly Area Everywhere = new(-1e5f, -1e5f, 2e5f, 2e5f);

    /// <summary>All that can be seen of a tree, in the order in which it is drawn.</summary>
    public static List<Sight> Below(Node top)
    {
        var all = new List<Sight>();
        Walk(new(top, Everywhere, 1, false, 0));
        return [.. all.OrderBy(sight => sight.Order)];

        void Walk(Sight sight)
        {
            var (node, alpha) = (sight.Node, sight.Alpha);
            for (var pose = node.Pose; pose != null; pose = pose.Next) alpha *= pose.Tint.W;
            if (node.Get<Group>() is { Running: true } group) alpha *= group.Alpha * group.Colour.A;
            if (!node.Active || alpha < 0.1f || MathF.Abs(node.World.GetDeterminant()) < 0.01f) return;
            sight = sight with { Alpha = alpha };
            if (node.Get<Canvas>() is { Running: true, Override: true } canvas)
                sight = sight with { Clip = Everywhere, Order = canvas.Order };
            all.Add(sight);
            if (node.Get<Mask>() is { Running: true } mask)
                sight = sight with { Clip = sight.Clip.Meet(
                    sight.OnStage(new Area(node.Corner, node.Size).Grow(mask.Margin))) };
            if (node.Get<IDraggable>() is not (null or Slider) || node.Get<BaseReel>() != null
                || node.Get<ShopTitlePanel>() != null)
                sight = sight with { Scrolls = true };
            foreach (var child in node.Children) Walk(sight with { Node = child });
        }
    }

    public Area Box => OnStage(new(Node.Corner, Node.Size));

    /// <summary>How much larger than written it shows.</summary>
    public float Scale => new Vector2(Node.World.M21, Node.World.M22).Length();

    public bool Upright => MathF.Abs(Node.World.M12) < 0.05f * Scale;

    /// <summary>Where the label's letters lie, without the air above and below them.</summary>
    public Area Ink(Label label)
    {
        var (size, room, air) = (label.TextSize, Node.Size - label.TextSize, label.Layout.LetterSize * 0.25f);
        var corner = Node.Corner + room * new Vector2((int)label.Align / 2f, 1 - (int)label.VAlign / 2f);
        return OnStage(new(corner.X, corner.Y + air, size.X, size.Y - 2 * air));
    }

    Area OnStage(Area own)
    {
        Vector2[] corners = [own.Corner, new(own.Right, own.Bottom), new(own.Left, own.Top), new(own.Right, own.Top)];
        var (least, most) = (corners.Select(Node.ToWorld).Aggregate(Vector2.Min),
            corners.Select(Node.ToWorld).Aggregate(Vector2.Max));
        return new(least, most - least);
    }
}
