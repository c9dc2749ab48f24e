/*
 * Draws the player's points on a bar whose chests stand at uneven distances.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>The player's own points on the bar that passes all chests.</summary>
public sealed class BrixaClanPlayerPointPanel : Component
{
    static readonly float[] progress = [0.23f, 0.415f, 0.6f, 0.79f, 1];

    /// <summary>
    /// Level 1 with half its way done lies between 0.23 and 0.415, at 0.3225.
    /// </summary>
    public static float PlaceOf(int level, float part) => Stop(level - 1) + (Stop(level) - Stop(level - 1)) * part;

    /// <summary>
    /// Below the first chest the bar starts at 0; beyond the last both stops are 1, so it stays
    /// full.
    /// </summary>
    static float Stop(int level) => level < 0 ? 0 : progress[Math.Min(level, progress.Length - 1)];

    protected override void Created()
    {
        Listen(ClanMsg.MateData, Draw);
        Draw();
    }

    void Draw()
    {
        Node.Write("TextPanel/PointText", (long)Clan.playerPoint);
        Node.SetBar("Slider", PlaceOf(Clan.GetChestLevel(), Clan.GetCurrentPointProgress()));
    }
}
