namespace Themes.Classic;

/// <summary>
/// Lamplighter Lane: the street lamps flare while free spins may come, and burn until those are over.
/// </summary>
public class DeduvazAzerevReelsAnimation : ReelsAnimation
{
    public override void PlayAnticipationAnimation(int reelIndex)
    {
        PlayAtmosphereLampAnimation("bonus");
        base.PlayAnticipationAnimation(reelIndex);
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        StopAtmosphereLampAnimation();
        base.StopAnticipationAnimation(reelIndex);
    }

    public override void StopAtmosphereLampAnimation()
    {
        if (State.currentIsFreespin || State.leftFreespinTime > 0) PlayAtmosphereLampAnimation("idle");
        else base.StopAtmosphereLampAnimation();
    }
}
