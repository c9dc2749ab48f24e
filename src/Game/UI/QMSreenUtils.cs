using Engine.Layout;

namespace Game.UI;

public static class QMSreenUtils
{
    /// <summary>The shape that comes nearest to the window's.</summary>
    public static ScreenShape GetScreenSizeType() => ScreenFit.ShapeOf(Stage.Current.Size);
}
