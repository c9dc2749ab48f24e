using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Respins;

/// <summary>A machine with a <see cref="FixedReel"/> over each reel. They are made anew with every layout.</summary>
public abstract class FixedReelsController : MachineController
{
    /// <summary>Copied under each held symbol.</summary>
    public Node? heldCell;

    Node? _layer;

    /// <summary>By the reel that they cover.</summary>
    public List<FixedReel> FixedReels { get; } = [];

    public override void Layout()
    {
        foreach (var reel in FixedReels) reel.DestroyReel();
        FixedReels.Clear();
        base.Layout();
    }

    public override void OnCreatReel(BaseReel baseReel)
    {
        // Above the reels' shades and outside their mask, below the animations of wins.
        _layer ??= (animationCanvasTransfm ?? Node).Add("FixedReels").Stretch();
        _layer.SiblingIndex = animationCanvasTransfm == null ? int.MaxValue : 0;
        var node = _layer.Add(FormattableString.Invariant($"BaseReelLock_{baseReel.xIndex}_{baseReel.yIndex}"));
        Cover(node, baseReel);
        FixedReels.Add(node.Add<FixedReel>());
        FixedReels[^1].Cover(baseReel, heldCell);
    }

    /// <summary>The cell over a reel's row; on a grid, over the cell of that number.</summary>
    public BaseSymbolElement FixedCell(int reel, int row = 0) => FixedReels[reel].positionMap[row];

    /// <summary>Shows these symbols, by reel and row, and no others.</summary>
    public List<BaseSymbolElement> ShowHeld(Dictionary<string, Dictionary<string, int>> values)
    {
        var shown = new List<BaseSymbolElement>();
        foreach (var (reel, rows) in values)
            foreach (var (row, symbol) in rows)
                if (FixedReels.ElementAtOrDefault(LinkPostGameAward.Number(reel))
                    ?.Hold(LinkPostGameAward.Number(row), symbol) is { } cell)
                    shown.Add(cell);
        foreach (var cell in FixedReels.SelectMany(reel => reel.Elements).Except(shown)) cell.Node.ActiveSelf = false;
        return shown;
    }

    protected static void Cover(Node node, BaseReel reel)
    {
        node.SetAnchors(reel.Node.AnchorMin, reel.Node.AnchorMax);
        node.OffsetMin = node.OffsetMax = default;
    }
}
