/*
 * Shows the VIP points that the new year begins with, as two parts and their sum. Without a
 * settled event it takes the running totals from KickOffVIPPointManager; with one, the numbers in
 * the event's parameters replace them. The labels' own texts are formats, so a text must be
 * replaced before Fill runs on it.
 */
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Promotions;

/// <summary>The player's own numbers: so far, or as the server has settled them.</summary>
public sealed class KickOffVIPPointActivityDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var manager = KickOffVIPPointManager.Instance;
        var (level, year) = (KickOffVIPPointManager.Level, ServerTime.Now.Year);
        var (usual, added) = (manager.NormalAddedVipPoint, manager.AddedVipPointInActivity);
        // Only an event with an ID and a "vipLevel" counts as settled; anything else keeps the
        // running numbers.
        if (qmAction is { eventID: not "", para: var para } && para.ContainsKey("vipLevel"))
        {
            (level, year) = (DictionaryUtil.GetIntByKey(para, "vipLevel"),
                DictionaryUtil.GetIntByKey(para, "year", year));
            // These go in as they are, while the manager's properties have already multiplied by
            // the share or the multiple of the present level.
            usual = DictionaryUtil.GetIntByKey(para, "normalAddedVipPoint");
            added = DictionaryUtil.GetIntByKey(para, "addedVipPointInActivity");
            // Set before the Fill of the same label below, which puts the year in place of {0}.
            FindTextAndSetText(Node, "ContentPanel/BottomText", "Thank you for {0}! These points are yours now.");
            new UpdateReward(qmAction.eventID, "Remove", [], "", null).Send();
            // Purchases may have raised it further meanwhile, and have told so.
            if (DictionaryUtil.GetBoolByKey(para, "viplvUp"))
                AddCloseOnClick(static () => DialogManagerInstance.OpenNormalDialog<Shop.Vip.VipLevelUpDialog>());
        }
        // Uses the settled level if there is one, so the icon and percentages fit the points even
        // when the player's level has changed since.
        FindImageAndSetTexture(Node, "ContentPanel/VipIcon", TypeUtil.VipLevelIconByName(Perks.VipName(level)));
        Fill("BeforeNovText", Utilities.TestPercentString(Perks.Vip(KickOffVIPPointManager.Share, level)), year);
        Fill("BeforeNovPoint", BonusViews.Coins(usual));
        Fill("DecText", Perks.Vip(KickOffVIPPointManager.Multiple, level), year);
        Fill("DecPoint", BonusViews.Coins(added));
        Fill("TotalText", year);
        Fill("TotalPoint", BonusViews.Coins(usual + added));
        // Nothing is better than the highest level.
        Fill("BottomText", year, year + 1, Perks.VipName(level).ToUpperInvariant()
            + (level < Perks.VipLevels.Count - 1 ? " or better" : ""));
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            Close();
            BonusViews.Open<KickOffVIPPointRuleDialog>();
        }, repeat: false);
    }

    void Fill(string name, params object[] values) => KickOffVIPPointManager.Fill(Node, name, values);
}
