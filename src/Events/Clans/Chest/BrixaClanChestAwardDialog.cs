/*
 * Shows the points and the chest of a finished season. The base dialog calls Fill only when there
 * is a reward to claim; the first button then opens the chest, and the one inside the chest's
 * panel claims.
 */
using static Game.Data.DictionaryUtil;

namespace Events.Clans.Chest;

/// <summary>The season is over and the club has its key: the player's chest opens.</summary>
public sealed class BrixaClanChestAwardDialog : ClanRewardDialog
{
    [Child("ContentPanel/Box")] BrixaClanChestAwardItem box = null!;
    [Child("ContentPanel/BtnOpen")] Button open = null!;

    protected override string ClaimButton => "ContentPanel/Box/ContentPanel/BtnAccept";

    public override void InitUI()
    {
        base.InitUI();
        // Fill hasn't run in this case, so the button would do nothing without this.
        if (ClaimAction == null) open.Clicked.Add(Close);
    }

    protected override void Fill(AddRewards claim)
    {
        Node.Write("ContentPanel/ClanPointPanel/Text", GetLongByKey(claim.para, "Score"));
        box.InitReward(GetIntByKey(claim.para, "ChestLevel"), Awards);
        open.Interactable = false;
        this.After(2, () => open.Interactable = true);
        open.Clicked.Add(() =>
        {
            open.Node.ActiveSelf = false;
            box.OnOpenChest();
        });
    }
}
