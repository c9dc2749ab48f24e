/*
 * States the rules for the player's own level, without a lent one, and leads on to the worked
 * example.
 */
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

public sealed class KickOffVIPPointRuleDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        // Levels count from 0, so the highest is Count - 1. The replacement has to come before
        // Fill, which then puts the level's name into whichever text is there.
        if (KickOffVIPPointManager.Level >= Perks.VipLevels.Count - 1)
            FindTextAndSetText(Node, "ContentPanel/Bottom", "You are {0} now. Nobody gets more!");
        KickOffVIPPointManager.Fill(Node, "Bottom", Perks.VipName(KickOffVIPPointManager.Level).ToUpperInvariant());
        KickOffVIPPointManager.Fill(Node, "Before",
            Utilities.TestPercentString(Perks.Vip(KickOffVIPPointManager.Share, KickOffVIPPointManager.Level)));
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnOK", Close);
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            Close();
            BonusViews.Open<KickOffVIPPointLearnMoreDialog>();
        }, repeat: false);
    }
}
