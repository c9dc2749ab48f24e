using System.Numerics;

namespace Game.UI.Fitting;

/// <summary>
/// Corrects a node for windows of other shapes than 16:9: "4:3 scale=0.9 y=-40; 16:10 scale=0.95". On shapes without a
/// rule the node is as its screen has it.
/// </summary>
public sealed class ScreenFitter : Component
{
    Vector2 _seen, _place, _size, _scale;

    public List<ShapeRule> rules = [];

    protected override void Created() => (_place, _size, _scale) = (Node.AnchoredPosition, Node.SizeDelta, Node.Scale);

    protected override void Shown() => Fit();
    protected override void LateUpdate() => Fit();

    void Fit()
    {
        if (Stage.Size == _seen) return;
        var first = _seen == default;
        _seen = Stage.Size;
        var shape = QMSreenUtils.GetScreenSizeType();
        var at = rules.FindIndex(r => r.Shape == shape);
        if (at < 0 && first) return;
        var rule = at < 0 ? new(shape) : rules[at];
        Node.SizeDelta = new(rule.Width ?? _size.X, rule.Height ?? _size.Y);
        Node.AnchoredPosition = new(rule.X ?? _place.X, rule.Y ?? _place.Y);
        Node.Scale = rule.Scale ?? _scale;
    }
}
