using System.Numerics;
using Engine.Animation;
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

    protected Line? lineRenderer;

    /// <summary>The whole present line, from the middle of the reels.</summary>
    protected readonly List<Vector2> points = [];

    Motion? _drawing;

    public Action? drawLineEndCallback { get; set; }

    /// <summary>Gets the line's index.</summary>
    public Action<int>? drawLineStartCallback { get; set; }

    public virtual void InitQMLineRenderer()
    {
        if (machineController.machineData.lineTable.TotalPayLineCount() <= 1 || !machineController.gameConfigs.DrawPayLine) return;
        lineRenderer = (lineParent ?? Node).Add("QMLineRenderer").Stretch().Add(new Line { Width = LineThickness, Points = [] });
    }

    /// <summary>The next line is drawn, unless it lies on none.</summary>
    public void CheckDrawLine()
    {
        if (!awardLineChanged || lineRenderer == null) return;
        var index = awardLines[animationNextIndex].LineIndex;
        if (index < 0)
        {
            ShowLine(false);
        }
        else if (IsPlayOneLine)
        {
            PlayDrawLineAnimation(index);
            DrawLine(index);
        }
    }

    /// <summary>Grows the line from the left edge over the middle of each column to the right edge.</summary>
    protected virtual void DrawLine(int lineIndex)
    {
        drawLineStartCallback?.Invoke(lineIndex);
        if (!TracePayLine(lineIndex)) return;
        var line = lineRenderer!;
        line.Colour = lineColours.Length > 0 ? lineColours[lineIndex % lineColours.Length] : Styles.Game.Palette(machineController.gameConfigs.Palette).Accent;
        ShowLine(true);
        _drawing = Tween.Run(0f, 1f, GetPointListMagnitude(points) / payLineSpeed, reach => line.Reach = reach, ActionCurve.Linear, owner: line);
    }

    /// <summary>False when a reel is missing.</summary>
    protected bool TracePayLine(int lineIndex)
    {
        points.Clear();
        if (machineController.machineData.lineTable.GetPayLineAtIndex(lineIndex) is not { } payLine) return false;
        var size = Node.Size;
        var n = payLine.GetSize();
        for (var i = 0; i < n; i++)
        {
            if (i >= machineController.Reels.Count) return false;
            var reel = machineController.Reels[i];
            var y = reel.AddOffset() * (payLine.RowNumberAt(i) - (reel.ElementNumber - 1) / 2f) * size.Y;
            if (i == 0) points.Add(new(-size.X / 2, y));
            points.Add(new(size.X / n * (i + 0.5f) - size.X / 2, y));
            if (i == n - 1) points.Add(new(size.X / 2, y));
        }
        return true;
    }

    public static float GetPointListMagnitude(List<Vector2>? v2List)
    {
        var length = 0f;
        for (var i = 1; i < (v2List?.Count ?? 0); i++) length += Vector2.Distance(v2List![i - 1], v2List[i]);
        return length;
    }

    void StopDrawing() => _drawing?.Kill();

    void ClearLine()
    {
        if (lineRenderer == null) return;
        StopDrawing();
        ShowLine(false);
        drawLineEndCallback?.Invoke();
    }

    void ShowLine(bool shown)
    {
        if (!shown) points.Clear();
        lineRenderer!.Points = points;
        lineRenderer.Reach = 0;
        lineRenderer.Enabled = shown;
    }
}
