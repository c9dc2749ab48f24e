/*
 * Shows the former chest first, then after 0.7 seconds swaps it for the current one with a sound
 * and a bounce.
 */
using Engine.Animation;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>The chest that the player had turns into the next.</summary>
public sealed class BrixaClanChestUpgradedDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.SetChest("ContentPanel/Hero", Clan.mLastChestLevel);
        // Levels count from 0 in the code and from 1 on the screen, so level 2 reads "Level 3".
        Node.Write("ContentPanel/Text", $"Level {Clan.GetChestLevel() + 1}! The clan’s key opens it at season’s end.");
        AwardRow.Fill(Node, "ContentPanel/AwardPanel", Clan.GetCurrentAwardList());
        Node.OnTap("ContentPanel/BtnAccept", Close);
        this.After(0.7, OnBrixaClanChestUpgraded);
    }

    void OnBrixaClanChestUpgraded()
    {
        Play("LevelUp");
        Node.SetChest("ContentPanel/Hero", Clan.GetChestLevel());
        var chest = Node.Find("ContentPanel/Hero")!;
        // The chest starts at 1.45 times its size, dips slightly below 1 and settles there.
        Tween.Run(1.45f, 1f, 0.45, size => chest.Scale = new(size), ActionCurve.EaseOutBack, owner: this);
    }
}
