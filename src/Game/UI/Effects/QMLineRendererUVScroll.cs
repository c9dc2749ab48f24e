namespace Game.UI.Effects;

/// <summary>A line along which its picture runs, again and again.</summary>
public class QMLineRendererUVScroll : QMLineRenderer
{
    public QMLineRendererUVScroll() => (Picture, Scroll) = ("LineSpark#96x28", 420);
}
