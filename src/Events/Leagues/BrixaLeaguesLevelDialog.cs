/*
 * Shows the old division first and, if the level has changed, turns crest and list to the new one
 * a second later. The difference between Level and OldLevel picks title, text, pop and sound.
 */
using Events.Contests;

namespace Events.Leagues;

/// <summary>The crest of the old division turns into that of the new one.</summary>
public sealed class BrixaLeaguesLevelDialog : UIDialog
{
    [Child("ContentPanel/Crest")] Node crest = null!;
    [Child("ContentPanel/DivisionPanel")] BrixaLeaguesDivisionPanel divisions = null!;

    public override void InitUI()
    {
        base.InitUI();
        var league = BrixaLeaguesManager.Instance;
        Node.OnTap("ContentPanel/BtnAccept", Close);
        // Levels start at 1 and the list at 0. An OldLevel of 0 gives index -1, hence null, and
        // the crest stays as it is.
        league.mDivisions.ElementAtOrDefault(league.OldLevel - 1)?.Show(crest);
        divisions.Show(league.OldLevel);
        var change = league.Level - league.OldLevel;
        Node.Write("ContentPanel/Title", change > 0 ? "PROMOTED!" : change < 0 ? "MOVED DOWN" : "YOU STAY");
        // A rise is tested first, so reaching the highest division still gets the text about
        // bonuses.
        Node.Write("ContentPanel/Text", change > 0 ? "Your bonuses have grown. The new season has begun!"
            : league.Level == league.mDivisions.Count ? "You are at the very top. A new season has begun!"
            : "A new season has begun. Reach the promotion zone to rise!");
        // What reads OldLevel stands above this call; the delayed part needs only change and the
        // current Level.
        league.Remember();
        if (change == 0) return;
        this.After(1, () =>
        {
            league.Division?.Show(crest);
            crest.Pop(change > 0 ? 1.5f : 0.6f);
            divisions.Show(league.Level);
            Node.Switch("Up", change > 0);
            AudioEntity.Instance.PlayEffect(change > 0 ? "LevelUp" : "sad");
        });
    }
}
