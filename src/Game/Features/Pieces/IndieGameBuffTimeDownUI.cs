using Game.Actions;

namespace Game.Features.Pieces;

/// <summary>A booster's time that shows only while it runs, by the clips "on" and "off".</summary>
public class IndieGameBuffTimeDownUI : IndieGameBuffPanel1
{
    protected override void Idle() { }

    public override void OnBuff_StatusA(BuffItem item) => PlayAnimation("on");

    protected override void OnBuffEnd(BuffItem item) => PlayAnimation("off");
}
