/*
 * Replays its jump animation whenever the medal manager reports a bonus refresh.
 */
namespace Events.Medals.Bonus;

/// <summary>Jumps with every pick.</summary>
public sealed class MedalBonusPickLeftPanel : PlayAnimatorMono
{
    protected override void Created()
    {
        base.Created();
        Listen(MedalManager.OnBonusGameRefreshMsg, () => PlayAnimation("play"));
    }
}
