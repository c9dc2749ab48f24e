using System.Collections;
using System.Numerics;
using Engine.Graphics;

namespace Game.Slots.Runtime;

public partial class ReelsAnimation
{
    /// <summary>Holds the pay line; the reels themselves when unset.</summary>
    public Node? lineParent;

    /// <summary>Pixels a second at which a line grows.</summary>
    public float payLineSpeed = 2500;

    public float LineThickness = 10;

    /// <summary>Taken in turn; without any, lines have the accent of the machine's palette.</summary>
    public Colour[] lineColours = [];

    /// <summary>Lights run along the pay line.</summary>
    public bool IsEnableSpecialPayLine;

    protected QMLineRenderer? lineRenderer;
    protected AwardLineTexture? mAwardLineTexture;

    /// <summary>The whole present line, from the middle of the reels.</summary>
    protected readonly List<Vector2> points = [];

    protected Routine? drawLineCoroutiner;

    public Action? drawLineEndCallback { get; set; }

    /// <summary>Gets the line's index.</summary>
    public Action<int>? drawLineStartCallback { get; set; }

    public virtual void InitQMLineRenderer()
    {
        if (machineController.machineData.lineTable.TotalPayLineCount() <= 1
            || !machineController.gameConfigs.DrawPayLine)
            return;
        var line = IsEnableSpecialPayLine ? new QMLineRendererUVScroll() : new QMLineRenderer();
        lineRenderer = (lineParent ?? Node).Add("QMLineRenderer").Stretch().Add(line);
        line.LineThickness = LineThickness;
        mAwardLineTexture = Get<AwardLineTexture>();
        HideLine();
    }

    /// <summary>The next line is drawn, unless it lies on none.</summary>
    public void CheckDrawLine()
    {
        if (!awardLineChanged) return;
        var index = awardLines[animationNextIndex].LineIndex;
        if (index >= 0 && IsPlayOneLine) PlayDrawLineAnimation(index);
        if (lineRenderer == null) return;
        if (index < 0) HideLine();
        else if (IsPlayOneLine) DrawLine(index);
    }

    /// <summary>Grows the line from the left edge over the middle of each column to the right edge.</summary>
    protected virtual void DrawLine(int lineIndex)
    {
        StopDrawing();
        drawLineCoroutiner = Run(DrawLineCoroutine(lineIndex));
    }

    public IEnumerator DrawLineCoroutine(int lineIndex)
    {
        if (mAwardLineTexture is { LineTextureList: { Count: > 0 } textures })
            lineRenderer!.texture = textures[lineIndex % textures.Count];
        return Grow(lineIndex, lineRenderer!, points);
    }

    /// <summary>
    /// The same on a further graphic, for machines that show several lines at once. They clear it themselves.
    /// </summary>
    public IEnumerator DrawLineCoroutineByLineRenderer(int lineIndex, QMLineRenderer lineRenderer) =>
        Grow(lineIndex, lineRenderer, []);

    /// <summary>A line that is cut short shows whole before it goes.</summary>
    public IEnumerator fastDrawLineCoroutine()
    {
        lineRenderer!.SetPoints(points);
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        HideLine();
    }

    IEnumerator Grow(int lineIndex, QMLineRenderer line, List<Vector2> way)
    {
        drawLineStartCallback?.Invoke(lineIndex);
        if (!TracePayLine(lineIndex, way)) yield break;
        line.Colour = lineColours.Length > 0
            ? lineColours[lineIndex % lineColours.Length]
            : Styles.Game.Palette(machineController.gameConfigs.Palette).Accent;
        line.SetPoints(way);
        var step = payLineSpeed * Clock.Step / GetPointListMagnitude(way);
        for (line.Reach = step; line.Reach < 1; line.Reach += step) yield return Wait.FrameEnd;
    }

    /// <summary>Fills <see cref="points"/>, or another list; false when a reel is missing.</summary>
    protected bool TracePayLine(int lineIndex, List<Vector2>? points = null)
    {
        (points ??= this.points).Clear();
        if (machineController.machineData.lineTable.GetPayLineAtIndex(lineIndex) is not { } payLine) return false;
        var size = Node.Size;
        var n = payLine.GetSize();
        // There may be reels that no line crosses.
        var columns = Math.Max(n, machineController.machineData.machineSubConfig.GetXReelCount());
        for (var i = 0; i < n; i++)
        {
            if (i >= machineController.Reels.Count) return false;
            var reel = machineController.Reels[i];
            var y = reel.AddOffset() * (payLine.RowNumberAt(i) - (reel.ElementNumber - 1) / 2f) * size.Y;
            if (i == 0) points.Add(new(-size.X / 2, y));
            points.Add(new(size.X / columns * (i + 0.5f) - size.X / 2, y));
            if (i == n - 1) points.Add(new(size.X / columns * n - size.X / 2, y));
        }
        return true;
    }

    public static float GetPointListMagnitude(List<Vector2>? v2List)
    {
        var length = 0f;
        for (var i = 1; i < (v2List?.Count ?? 0); i++) length += Vector2.Distance(v2List![i - 1], v2List[i]);
        return length;
    }

    void StopDrawing() => drawLineCoroutiner?.Stop();

    void ClearLine()
    {
        if (lineRenderer == null) return;
        var growing = drawLineCoroutiner is { Done: false } && lineRenderer.Reach < 1 && Running;
        StopDrawing();
        if (growing) drawLineCoroutiner = Run(fastDrawLineCoroutine());
        else HideLine();
        drawLineEndCallback?.Invoke();
    }

    void HideLine()
    {
        points.Clear();
        lineRenderer!.SetPoints(points);
    }
}
