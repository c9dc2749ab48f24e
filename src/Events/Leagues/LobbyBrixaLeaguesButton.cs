/*
 * Update has the manager check whether the season is over and changes the resting clip to match.
 * NextSeasonMsg restarts the countdown with the new end.
 */
using Events.Contests;

namespace Events.Leagues;

/// <summary>The league in the lobby's strip. It outlasts the season, whose end it sets going.</summary>
public sealed class LobbyBrixaLeaguesButton : LobbyIndieGameButton
{
    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    protected override string RestingClip => League.IsCanSwitch() ? "ready" : base.RestingClip;

    protected override void Created()
    {
        base.Created();
        Listen(BrixaLeaguesManager.NextSeasonMsg, Restart);
        Restart();
    }

    protected override void Update()
    {
        League.OnBrixaLeaguesSwitch();
        // Only Normal and "urgent" are replaced here, so no other clip is cut short; "ready" stays
        // until another refresh, such as Restart's.
        if (currentTrigger is Normal or "urgent" && currentTrigger != RestingClip) RefreshButtonUI();
    }

    void Restart()
    {
        var countdown = Node.Get<CountdownText>("ExpireTIme/Text")!;
        countdown.form = TimeForm.DaysHours;
        countdown.Run(static () => League.GetExpireDateTime());
        RefreshButtonUI();
    }
}
