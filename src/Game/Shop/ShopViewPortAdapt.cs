/*
 * Lays the banner and the sections out in one row and scrolls by moving its own node to the left.
 * AddSection only stores the cells; Arrange measures the parent, places everything and fills
 * _starts, on which StartOf and SectionInTheMiddle rely. LateUpdate arranges again when the
 * parent's size has changed, so after other changes the caller has to call Arrange.
 */
using System.Numerics;

namespace Game.Shop;

/// <summary>
/// The shop's strip. Six cells fill the view in a window of any shape; the banner is as high as they are.
/// </summary>
public sealed class ShopViewPortAdapt : Component
{
    const int InSight = 6;
    const float Margin = 22, Gap = 12, Above = 26, Below = 20, Highest = 590;

    readonly List<List<Node>> _sections = [];
    readonly List<float> _starts = [];
    Vector2 _view;

    /// <summary>Stands before the first section.</summary>
    public Node? Banner { get; set; }

    /// <summary>How far the strip has been moved on.</summary>
    public float Offset
    {
        get => -Node.AnchoredPosition.X;
        set => Node.AnchoredPosition = Node.AnchoredPosition with { X = -Math.Clamp(value, 0, MaxOffset) };
    }

    public float MaxOffset => Math.Max(0, Node.SizeDelta.X - _view.X);

    /// <summary>
    /// FindLastIndex gives -1 before the first Arrange, which becomes 0 here.
    /// </summary>
    public int SectionInTheMiddle => Math.Max(0, _starts.FindLastIndex(start => start <= Offset + _view.X / 2));

    public float StartOf(int section) => _starts[section];

    public void AddSection(List<Node> cells) => _sections.Add(cells);

    public void Arrange()
    {
        _view = Node.Parent!.Size;
        // A view 1232 wide gives cells of 188: six of them and five gaps take 1188, and the two
        // margins the other 44.
        var cell = new Vector2((_view.X - 2 * Margin + Gap) / InSight - Gap,
            Math.Min(Highest, _view.Y - Above - Below));
        // The middle of the space between Above and Below, counted down from the top; Put gets it
        // negated because its anchor is the top left corner.
        var (x, y) = (0f, (_view.Y + Above - Below) / 2);
        if (Banner is { ActiveSelf: true })
        {
            var frame = Banner.Find("Frame")!;
            Banner.Scale = new(cell.Y / frame.Size.Y);
            x = Margin + frame.Size.X * Banner.Scale.X;
            // Centres the banner's frame rather than the banner itself, hence the frame's scaled
            // offset is taken off.
            Put(Banner, Banner.Size, new Vector2((Margin + x) / 2, -y) - frame.LocalPosition * Banner.Scale);
        }
        _starts.Clear();
        foreach (var cells in _sections)
        {
            // The first section starts at 0 and not behind the banner, so moving to it brings the
            // banner into view. An empty section gets a start too, which keeps the indexes in step
            // with _sections.
            _starts.Add(_starts.Count == 0 ? 0 : x);
            foreach (var (i, node) in cells.Index())
                Put(node, cell, new(x + Margin + i * (cell.X + Gap) + cell.X / 2, -y));
            if (cells.Count > 0) x += 2 * Margin + cells.Count * (cell.X + Gap) - Gap;
        }
        Node.SizeDelta = Node.SizeDelta with { X = x };
        // Runs the setter's clamp again, as the strip or the view may have a new width.
        Offset = Offset;
    }

    protected override void LateUpdate()
    {
        if (Node.Parent!.Size != _view) Arrange();
    }

    static void Put(Node node, Vector2 size, Vector2 middle)
    {
        node.SetAnchors(Vector2.UnitY, Vector2.UnitY);
        (node.SizeDelta, node.AnchoredPosition) = (size, middle);
    }
}
