using Engine.Animation;
using Engine.Graphics;

namespace Game.Slots.Runtime;

/// <summary>
/// Shows, within an animation, the symbol that it was made for, with its word.
/// While the tile shows, it plays the clip of the symbol's rank.
/// </summary>
public class SymbolPicture : Component, ISymbolPart
{
    /// <summary>Text style of the word.</summary>
    public string wordStyle = "word";

    /// <summary>Takes the machine's colours.</summary>
    public Image? tile;

    SymbolRank _rank;
    bool _won;

    protected override void Hidden() => _won = false;

    protected override void Update()
    {
        if (_won == tile is { Node.ActiveSelf: true }) return;
        _won = !_won;
        Get<Animator>()?.Trigger(_won ? _rank.ToString() : "rest");
    }

    public void Show(BaseSymbolElement cell)
    {
        _rank = cell.Rank;
        tile?.Node.Find("Rays")?.ActiveSelf = _rank >= SymbolRank.Special;
        if (tile != null) tile.Palette = cell.ReelContronller.elementConfigs.Palette;
        if (cell.ReelContronller.elementConfigs.GetNormalSprite(cell.symbolValue) is not { } sprite) return;
        var picture = Fit(Node.Add("Image"), 0, sprite.Size.X, sprite.Size.Y);
        picture.Add(new Image { Picture = sprite.Picture, Touch = false });
        picture.Add("Gleam").Stretch().Add(new Gleam { Picture = sprite.Picture });
        picture.SiblingIndex = 0;
        ShowValue(cell);
        if (sprite.Word == "") return;
        // At the same place as in the cell.
        var word = Node.Add("Word");
        word.SetAnchors(new(0, 0.09f), new(1, 0.43f));
        word.OffsetMin = word.OffsetMax = default;
        word.Add(new Label { Text = sprite.Word, Style = wordStyle,
            Size = cell.ReelContronller.elementConfigs.WordSize });
    }

    /// <summary>The amount that the cell shows, at the same place.</summary>
    public void ShowValue(BaseSymbolElement cell)
    {
        if (cell.CoinsText is not { Text.Length: > 0 } value) return;
        (Node.Find("Value") ?? Copy.Of(value.Node, Node, "Value")).Get<Label>()!.Text = value.Text;
    }

    static Node Fit(Node node, float y, float width, float height)
    {
        (node.OffsetMin, node.OffsetMax) = (new(-width / 2, y - height / 2), new(width / 2, y + height / 2));
        return node;
    }
}
