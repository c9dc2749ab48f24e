/*
 * Explains the offer with round numbers: 2000 usual points and 1000 from the event, at level index
 * 1. The results fill the placeholders in the dialog's own texts, and a last line gives the
 * player's own share.
 */
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

/// <summary>A worked example for the second VIP level.</summary>
public sealed class KickOffVIPPointLearnMoreDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var (share, multiple) = (Perks.Vip(KickOffVIPPointManager.Share, 1),
            Perks.Vip(KickOffVIPPointManager.Multiple, 1));
        // Fractions are cut off, as in the manager. A share of 0.25 and a multiple of 2 would give
        // 500 and 2000, in total 2500.
        var (usual, added) = ((int)(share * 2000), (int)(multiple * 1000));
        KickOffVIPPointManager.Fill(Node, "Text", Utilities.TestPercentString(share), BonusViews.Coins(usual), multiple,
            BonusViews.Coins(added));
        KickOffVIPPointManager.Fill(Node, "TotalText", BonusViews.Coins(usual + added));
        KickOffVIPPointManager.Fill(Node, "Own", Utilities.TestPercentString(Perks.Vip(KickOffVIPPointManager.Share,
            KickOffVIPPointManager.Level)));
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", Close);
    }
}
