using System.Numerics;
using Engine.Animation;
using Engine.Layout;

namespace Game.UI.Lists;

/// <summary>Lays cards out as a fan, like a hand of cards.</summary>
public sealed class CircleManager : Component
{
    /// <summary>Of the circle on which the cards lie, in pixels.</summary>
    public float radius = 1800;

    /// <summary>From the first card to the last, in degrees.</summary>
    public float AngleDuration = 26;

    /// <summary>Seen from the node.</summary>
    public Vector2 CenterofTheCircle = new(0, -1770);

    /// <summary>From this many cards on the fan is as wide as it gets.</summary>
    public int perfectItemCount = 5;

    float _lower;

    /// <summary>Fits the fan to the screen's shape and the number of cards. Call it for each batch.</summary>
    /// <param name="isLastPackage">Others lie a little lower, to leave room for what follows.</param>
    public void CheckAngleDuration(int itemCount, bool isLastPackage)
    {
        // Longer windows show more at the sides; taller ones have the same width, and cards closer together would
        // cover each other's names.
        AngleDuration = QMSreenUtils.GetScreenSizeType() switch
        {
            ScreenShape.Long2436x1125 => 32, ScreenShape.Long18x9 => 29, _ => 26,
        };
        _lower = isLastPackage ? 0 : 50;
        if (itemCount < perfectItemCount) AngleDuration *= itemCount / (float)perfectItemCount;
        if (itemCount == 1) AngleDuration = 0;
    }

    /// <summary>Moves a card from the middle of the fan to its place. Slot 0 is the right one.</summary>
    public Motion? CardTransformInit(Node? myTrans, float targetIndex, int itemCount)
    {
        if (itemCount == 1 || !myTrans.Exists()) return null;
        var step = AngleDuration / (itemCount - 1);
        return Tween.Run((itemCount - 1) * 0.5f, targetIndex, 0.3, index =>
        {
            var angle = step * index - AngleDuration * 0.5f;
            var (sin, cos) = MathF.SinCos(angle * (MathF.PI / 180));
            myTrans.WorldPosition = Centre + new Vector2(-sin, cos) * radius;
            myTrans.WorldRotation = angle;
        }, ActionCurve.EaseOutQuad, owner: myTrans);
    }

    /// <summary>On the stage: where cards can come from.</summary>
    public Vector2 GetCircleTopPos() => Centre + new Vector2(0, radius);

    Vector2 Centre => Node.WorldPosition + CenterofTheCircle - new Vector2(0, _lower);
}
