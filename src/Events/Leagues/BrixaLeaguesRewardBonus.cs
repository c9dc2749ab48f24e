using Events.Contests;

namespace Events.Leagues;

/// <summary>
/// What the player's division adds to the hourly bonuses; it shows from the first that adds anything.
/// </summary>
public sealed class BrixaLeaguesRewardBonus : Component
{
    public bool needMore;

    protected override void Created()
    {
        var league = BrixaLeaguesManager.Instance;
        var bonus = league.IsUnlockBrixaLeagues ? league.Division?.RewardBonus ?? 0 : 0;
        Node.ActiveSelf = bonus > 0;
        Node.Write("Text", Places.Percent(bonus) + (needMore ? " MORE" : ""));
    }
}
