/*
 * Builds the grid of reels and rebuilds it when a data set brings other measures. Layout destroys
 * the old reels and strips, then goes through the columns from the left and their rows from the
 * bottom, placing each reel by anchors that are fractions of its parent. Reels thus becomes one
 * flat list, column after column, and CreateRunningSequence counts on that order to find a cell.
 * RelayOut swaps gameConfigs, calls Layout and then gives the new cells their symbols.
 */
using System.Globalization;
using System.Numerics;
using Engine.Graphics;
using Game.Slots.Kit;

namespace Game.Slots.Runtime;

public partial class MachineController
{
    readonly List<Node> _strips = [];

    /// <summary>What lies behind and over the symbols of each column.</summary>
    internal IReadOnlyList<Node> Strips => _strips;
    /// <summary>
    /// Grid of the reels that now stand, for SameShape to compare; null until the first Layout.
    /// </summary>
    List<List<int>>? _laidOut;

    /// <summary>Builds the reels anew: whoever held one before holds a destroyed one afterwards.</summary>
    public virtual void Layout()
    {
        gameConfigs.Complete(machineData);
        // With both offsets at zero, within about 0.00001, the node keeps the anchors it has.
        if ((gameConfigs.offsetMin - gameConfigs.offsetMax).LengthSquared() >= 1e-10f
            || gameConfigs.offsetMin.LengthSquared() >= 1e-10f)
            Node.SetAnchors(gameConfigs.offsetMin, gameConfigs.offsetMax);
        foreach (var reel in Reels) reel.DestroyReel();
        Reels.Clear();
        foreach (var strip in _strips) strip.Destroy();
        _strips.Clear();
        var layout = machineData.machineSubConfig;
        _laidOut = layout.reelLenths;
        var columns = layout.GetXReelCount();
        var left = 0f;
        for (var x = 0; x < columns; x++)
        {
            // With a PanelWidth of 1000 and five columns of 180, each takes 0.18 and the gap is (1
            // - 0.9) / 4 = 0.025, so the second column starts at 0.205 and the fifth ends at 1.
            var right = left + GetReelPanelWidth(x) / gameConfigs.PanelWidth;
            var rows = layout.GetYReelCount(x);
            var parent = x < mReelParentList.Count ? mReelParentList[x] : Node;
            for (var y = 0; y < rows; y++)
            {
                // Row 0 is at the bottom: of three rows, row 1 spans 1/3 to 2/3.
                var (bottom, top) = ((float)y / rows, (y + 1f) / rows);
                if (rows == 1)
                {
                    // A lone reel is centred by its relative height: 0.8 gives 0.1 to 0.9.
                    // Reels.Count is the index it is about to get, since AddReel appends it only
                    // afterwards.
                    bottom = (1 - gameConfigs.GetReelConfigs(Reels.Count).relativeHeight) / 2;
                    top = 1 - bottom;
                }
                AddReel(parent, x, y, new(left, bottom), new(right, top));
            }
            AddStrip(gameConfigs.strip, left, right);
            AddStrip(gameConfigs.shade, left, right);
            left = right + GetReelSpacePercent(x, columns);
        }
        foreach (var above in gameConfigs.aniTransfmAboveSymbolAniList) above.SiblingIndex = int.MaxValue;
        if (Get<Mask>() is { } mask) mask.Enabled = !layout.IsGridModle();
        Node.SetLayer(Node.Layer);
        foreach (var marks in (Node.GetAbove<SlotMiddlePanel>()?.Node ?? Node.Parent ?? Node)
            .GetAllBelow<ReelMarks>(true))
            marks.Follow(this);
    }

    public virtual int GetStartPosition(int IndexOfDisplay, int stripLenth) =>
        machineData.machineSubConfig.GetStartPosition(IndexOfDisplay, stripLenth);

    /// <summary>For each new reel.</summary>
    public virtual void OnCreatReel(BaseReel baseReel) { }

    /// <summary>What the reels leave of the width.</summary>
    public virtual float GetTotalReelPanelSpaceWidthPercent(int reelNumber) =>
        MathF.Max(0, 1 - GetTotalReelPanelWidthPercent(reelNumber));

    /// <summary>
    /// Share of the width that the first columns take, at most 1 even if they are wider than the
    /// whole.
    /// </summary>
    public virtual float GetTotalReelPanelWidthPercent(int reelNumber)
    {
        if (gameConfigs.PanelWidth <= 0) return 0;
        var sum = 0f;
        for (var i = 0; i < reelNumber; i++) sum += GetReelPanelWidth(i);
        return MathF.Min(1, sum / TotalWidth());
    }

    public virtual float TotalWidth() => gameConfigs.PanelWidth;

    /// <summary>The gap after a column.</summary>
    public virtual float GetReelSpacePercent(int reelIndex, int reelNumber) =>
        reelNumber < 2 ? 0 : GetTotalReelPanelSpaceWidthPercent(reelNumber) / (reelNumber - 1);

    public virtual float GetReelPanelWidth(int reelIndex) => gameConfigs.ReelWidth;

    /// <summary>
    /// Changes to the measures that belong to a data set: the machine's own, or those on the child of its name. A grid
    /// of another shape is laid out anew in any case.
    /// </summary>
    public void RelayOut(string dataName)
    {
        if (dataName == "") return;
        var record = dataName == NormalMachineData ? Get<GameConfigs>() : Node.Find(dataName)?.Get<GameConfigs>();
        if (record == null || record == gameConfigs)
        {
            // An unknown name, or the record already in use, leads to a rebuild only when the grid
            // has changed, and then with the present measures.
            if (SameShape()) return;
            record ??= gameConfigs;
        }
        gameConfigs = record;
        reelsAnimation.Stop();
        Layout();
        ChangeSymbols(Process.getCurrentDisplaySymbols());
    }

    /// <summary>
    /// The reel has its indices and is in Reels before InitElements and OnCreatReel run, so both
    /// can rely on that.
    /// </summary>
    void AddReel(Node parent, int x, int y, Vector2 from, Vector2 to)
    {
        var suffix = string.Create(CultureInfo.InvariantCulture, $"{x}_{y}");
        var reel = NewReel("Reel_" + suffix);
        reel.xIndex = x;
        reel.yIndex = y;
        parent.Add(Fill(reel.Node, from, to)).SiblingIndex = 0;
        if (animationCanvasTransfm is { } layer)
            reel.AnimationReel = Fill((layer.Find(SymbolAniParent_PATH) ?? layer).Add("AnimReel_" + suffix), from, to);
        Reels.Add(reel);
        reel.InitElements(this, gameConfigs);
        OnCreatReel(reel);
    }

    /// <summary>
    /// Without a template, or with one that has no parent, the column gets no strip. The copy goes
    /// beside its template, not under the reel's parent, and spans the full height.
    /// </summary>
    void AddStrip(Node? template, float left, float right)
    {
        if (template is not { Parent: { } parent }) return;
        var strip = Copy.Of(template);
        strip.ActiveSelf = true;
        _strips.Add(parent.Add(Fill(strip, new(left, 0), new(right, 1))));
    }

    BaseReel NewReel(string name)
    {
        if (gameConfigs.reelPanel is not { } template) return new Node(name).Add(new RollReelPanel());
        var copy = Copy.Of(template.Node, null, name);
        copy.ActiveSelf = true;
        return copy.Get<BaseReel>()!;
    }

    /// <summary>
    /// Another list with equal contents counts as the same shape, so the standing reels are kept.
    /// </summary>
    bool SameShape()
    {
        var lenths = machineData.machineSubConfig.reelLenths;
        return ReferenceEquals(lenths, _laidOut)
            || _laidOut?.Count == lenths.Count && _laidOut.Zip(lenths).All(c => c.First.SequenceEqual(c.Second));
    }

    static Node Fill(Node node, Vector2 from, Vector2 to)
    {
        node.SetAnchors(from, to);
        node.OffsetMin = node.OffsetMax = default;
        return node;
    }
}
