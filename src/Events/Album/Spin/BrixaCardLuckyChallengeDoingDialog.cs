/*
 * Adds to the base dialog's track a climb from the count stored at the last visit to the present
 * one, after which the spins roll up and a finished track leads on to the done dialog.
 */
using Engine.Animation;

namespace Events.Album.Spin;

/// <summary>The track climbs from where the player saw it last, and the spins that this has given roll up.</summary>
public sealed class BrixaCardLuckyChallengeDoingDialog : BrixaCardLuckyChallengeDoneDialog
{
    [Child("ContentPanel/Spins/Text")] LuckySpinText spins = null!;

    public override void InitUI()
    {
        // Must come before the stored count is updated below, as the base draws the track from it.
        base.InitUI();
        var season = Album.Season;
        var (from, to) = (Album.HistroyCollectedLuckyCard, season.CollectedLuckyCard);
        // Each new card gives one spin, and each step passed adds its own: from 3 to 6 cards over
        // a step at 5 worth 20 gives 3 + 20 = 23.
        var given = to - from + season.mLuckyCardChallenge
            .Where(step => step.LuckyCard > from && step.LuckyCard <= to).Sum(static step => step.SpinCount);
        spins.RefreshUI(Math.Max(0, season.LuckySpinNum - given));
        Node.Enable("ContentPanel/BtnAccept", season.LuckySpinNum > 0);
        Album.HistroyCollectedLuckyCard = to;
        if (from >= to) return;
        Tween.Run((float)from, Math.Min(to, season.LuckyCardTarget), 1, Show, delay: 0.6, owner: this).Then(() =>
        {
            spins.RollUp();
            if (season.IsLuckyCardTaskDone())
                this.After(1.5,
                    () => this.CloseThen(static () => Album.OpenDialog(nameof(BrixaCardLuckyChallengeDoneDialog))));
        });
    }

    protected override void Accept() => this.CloseThen(static () => Album.Open<BrixaCardLuckySpinDialog>());
}
