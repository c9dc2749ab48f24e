namespace Game.Slots.Runtime;

/// <summary>Stands, until a run is asked for.</summary>
public class ReelReady(ReelStateManager manager) : BaseReelState(manager)
{
    public override void Updata(float deltaTime)
    {
        if (!baseReel.startRunTrigger) return;
        baseReel.startRunTrigger = false;
        SetState();
    }
}
