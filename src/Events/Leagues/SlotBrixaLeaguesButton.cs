/*
 * Shows one of three states, chosen in Refresh: a result to fetch, the rank, or the progress
 * towards qualifying. OnSpinEnd compares the manager's points with _shown and, if they have grown,
 * flies the gain to the button before refreshing. Update has the manager check for the season's
 * end, and a change of bet opens the table of what each kind of win earns.
 */
using Events.Contests;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Leagues;

/// <summary>
/// The player's rank beside the reels. The points of each spin fly to it; a new bet shows what it earns.
/// </summary>
public sealed class SlotBrixaLeaguesButton : ContestButton
{
    [Child("ScorePanel")] CommonAniTipPanel scores = null!;
    [Child("Fly")] Node mFly = null!;
    long _shown;

    static BrixaLeaguesManager League => BrixaLeaguesManager.Instance;

    protected override void Created()
    {
        base.Created();
        Follow(BrixaLeaguesManager.UsersMsg);
        Follow(BrixaLeaguesManager.SeasonEndMsg);
        Follow(BrixaLeaguesManager.NextSeasonMsg);
        Listen(SlotControllerConstants.OnBetChange, ShowScores);
        Listen(SlotControllerConstants.DisactiveButtons, scores.CloseIfRead);
    }

    protected override void Update() => League.OnBrixaLeaguesSwitch();

    public override void OnButtonClick()
    {
        if (League.IsCanSwitch()) base.OnButtonClick();
        else if (League.PointEnter) Stage.Bus.Send(SlotBrixaLeaguesPanel.Message);
        else Node.Get<CommonAniTipPanel>("NotRankTipPanel")!.OnCommonAniTipButtonClick();
    }

    protected override void Refresh()
    {
        _shown = League.MyScore;
        // The ended season is tested first, because its rank and points are still held. Rank 1
        // fills the bar and rank 21 leaves 0.8 of it; while mUser is null the next pattern fails
        // and JOIN shows.
        if (League.IsCanSwitch()) Show("RESULT", 1, 1);
        else if (League is { PointEnter: true, mUser.Rank: var rank }) Show($"#{rank}", 1 - (rank - 1) / 100f);
        else Show("JOIN", (float)League.MyScore / LeagueScore.Qualifying);
    }

    protected override void OnSpinEnd()
    {
        var gained = League.MyScore - _shown;
        // A new season can put the points below _shown; Refresh then takes over the lower figure.
        if (gained <= 0 || !Node.Active)
        {
            Refresh();
            return;
        }
        // Moved on before the flight, so that the next spin counts only its own gain.
        _shown = League.MyScore;
        // Whole multiples of the present SpinScore: 2,500 points at 500 each give 5, which is held
        // against the factors from the highest down.
        var units = gained / League.SpinScore;
        mFly.Write("Text", "+" + Utilities.AbbreviateNumberWithOneF(gained));
        mFly.Picture("Icon", units >= LeagueScore.Ultimate ? "gem" : units >= LeagueScore.Colossal ? "medal1"
            : units >= LeagueScore.Big ? "medal2" : "trophy");
        new FlyBezier(mFly).Create(default, IFlightStop.Of(Node).WorldPosition, null, 1, _ =>
        {
            if (Destroyed) return;
            PlayAnimation(League.IsUpRank < 0 ? "win" : "up");
            Refresh();
        });
    }

    void ShowScores()
    {
        if (!League.IsCanAddScore()) return;
        (string Row, int Factor)[] tiers =
            [("Diamond", LeagueScore.Ultimate), ("Gold", LeagueScore.Colossal), ("Sliver", LeagueScore.Big),
                ("Bronze", 1)];
        foreach (var (row, factor) in tiers)
            scores.Node.Write($"Animation/{row}", (League.SpinScore * factor).Grouped());
        scores.Node.Switch("Animation/Buff", BrixaLeaguesManager.Booster != null);
        scores.OnOpenAniTipButtonClick();
    }
}
