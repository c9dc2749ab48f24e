using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>One of the chests on the bar; a tap shows what it holds.</summary>
public sealed class BrixaClanChestItem : PlayAnimatorMono
{
    public int chestLevel;

    protected override void Created()
    {
        base.Created();
        Node.OnTap("", Node.ToggleTip);
        Node.Write("Point/Text", (long)Clan.GetChestPointByLevel(chestLevel));
        Node.Get<CommonAwardPanel>("TipsPanel/Animation/AwardPanel")!.RefreshUI(
            Clan.GetChestAwardListByLevel(chestLevel));
        Listen(ClanMsg.MateData, Mark);
        Mark();
    }

    void Mark() => PlayAnimation(chestLevel == Clan.GetChestLevel() ? "show" : "hide");
}
