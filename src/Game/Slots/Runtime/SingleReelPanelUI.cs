using Engine.Animation;

namespace Game.Slots.Runtime;

/// <summary>The frame of one reel; it sways while the reels run.</summary>
public class SingleReelPanelUI : Component
{
    /// <summary>Radians a second, how far, and how far beside its place.</summary>
    public float sinMul = 12, shakeDistance = 1, shakeExtraOffset;

    float mPosXBase;
    double shakeStartTime;

    public bool EnableShake { get; private set; }

    protected override void Created() => mPosXBase = Node.AnchoredPosition.X;

    public void PlayShake()
    {
        EnableShake = true;
        shakeStartTime = Stage.Clock.Time;
    }

    public void EndShake()
    {
        EnableShake = false;
        Node.MoveTo(Node.AnchoredPosition with { X = mPosXBase }, 0.5);
    }

    protected override void Update()
    {
        if (!EnableShake) return;
        var shift = shakeExtraOffset + shakeDistance * MathF.Sin(sinMul * (float)(Stage.Clock.Time - shakeStartTime));
        Node.AnchoredPosition = Node.AnchoredPosition with { X = mPosXBase + shift };
    }
}
