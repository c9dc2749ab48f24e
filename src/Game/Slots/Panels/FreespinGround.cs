using Engine.Animation;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>A ground with another light during free spins: its clips "freespin" and "idle".</summary>
public class FreespinGround : BackgroundPanel
{
    public override void OnEnterFreespin() => MonoFun.PlayAnimation(Get<Animator>(), "freespin");
    public override void OnQuitFreespin() => MonoFun.PlayAnimation(Get<Animator>(), "idle");
}
