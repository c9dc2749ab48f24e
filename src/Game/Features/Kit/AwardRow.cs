using Game.Actions.Awards;

namespace Game.Features.Kit;

/// <summary>Lays out any number of awards side by side, smaller when they don't fit.</summary>
public sealed class AwardRow : Component
{
    float _width, _scale;

    /// <summary>The part that shows one award.</summary>
    public string item = "EventAward";

    /// <summary>Shows the awards in the row at a path, in place of what stood there.</summary>
    public static void Fill(Node screen, string path, IEnumerable<AwardNode> awards) =>
        screen.Find(path)?.GetOrAdd<AwardRow>().Show(awards);

    public void Show(IEnumerable<AwardNode> awards)
    {
        if (_width == 0) (_width, _scale) = (Node.Size.X, Node.Scale.X);
        foreach (var old in Node.Children.ToArray())
        {
            old.ActiveSelf = false;
            old.Destroy();
        }
        var spacing = Node.Get<Engine.Layout.Row>()?.Spacing ?? 0;
        var needed = -spacing;
        foreach (var award in awards)
        {
            var view = Templates.Load(item) ?? throw new FileNotFoundException($"No part '{item}'");
            needed += view.SizeDelta.X + spacing;
            Node.Add(view).Get<GoodsIconUI>()?.Init(award);
        }
        var wide = Math.Max(needed, _width);
        Node.SizeDelta += new System.Numerics.Vector2(wide - Node.Size.X, 0);
        if (wide > 0) Node.Scale = new(_scale * _width / wide);
    }
}
