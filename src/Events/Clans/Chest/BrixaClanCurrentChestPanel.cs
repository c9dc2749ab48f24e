/*
 * Draws the player's chest, its level and the points towards the next, anew on each MateData
 * message.
 */
using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>The player's chest on its carpet.</summary>
public sealed class BrixaClanCurrentChestPanel : Component
{
    protected override void Created()
    {
        Node.OnTap("BtnChestInfo", Node.ToggleTip);
        Listen(ClanMsg.MateData, Draw);
        Draw();
    }

    void Draw()
    {
        var level = Clan.GetChestLevel();
        var next = Clan.GetChestPointByLevel(level + 1);
        Node.SetChest("Chest", level);
        Node.Write("Level", $"LEVEL {level + 1}");
        Node.SetBar("Slider", Clan.GetCurrentPointProgress());
        var points = Utilities.ThousandSeparatorNumber(Clan.playerPoint);
        // With 300 points and the next chest at 500 it reads "300 / 500"; once no higher mark lies
        // ahead, only the points remain.
        Node.Write("Slider/Text", next > Clan.playerPoint
            ? $"{points} / {Utilities.ThousandSeparatorNumber(next)}" : points);
    }
}
