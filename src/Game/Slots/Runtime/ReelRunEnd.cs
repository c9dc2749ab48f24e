namespace Game.Slots.Runtime;

/// <summary>At rest again: the machine hears of it.</summary>
public class ReelRunEnd(ReelStateManager manager) : BaseReelState(manager)
{
    public override void OnEnterState()
    {
        baseReel.ReelAnimationEnd();
        Machine.CheckReelShakeEnd(baseReel.IndexOfDisplay);
    }

    public override void Updata(float deltaTime)
    {
        if (baseReel.isStop) SetState();
    }
}
