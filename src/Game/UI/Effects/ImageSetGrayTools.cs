using System.Numerics;
using Engine.Graphics;

namespace Game.UI.Effects;

/// <summary>Darkens everything on its node and below while it is switched on.</summary>
public sealed class ImageSetGrayTools : Component
{
    Pose? _tint;

    public Colour targetColor = new(0.5f, 0.5f, 0.5f);

    protected override void Shown()
    {
        _tint ??= Node.AddPose();
        _tint.Tint = new(targetColor.R, targetColor.G, targetColor.B, 1);
    }

    protected override void Hidden() => _tint!.Tint = Vector4.One;
}
