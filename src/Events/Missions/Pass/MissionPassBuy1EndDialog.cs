/*
 * Fills the offers from the configured packs, numbering them as they are shown, then keeps the
 * booster button's text current. Packs without a product are skipped before they are counted, so
 * they leave no gap.
 */
namespace Events.Missions.Pass;

/// <summary>Packs of levels. The first that finishes the track is the last on offer.</summary>
public sealed class MissionPassBuy1EndDialog : MissionOfferDialog
{
    const string BtnBooster = "ContentPanel/BtnBooster";

    public override void InitUI()
    {
        base.InitUI();
        CloseWithSeason();
        var (shown, last) = (0, Pass.MissionChallengeLvList.Count);
        foreach (var offer in Pass.buyLevelList)
        {
            if (MissionPassManager.SkuOf(offer) is not { } sku) continue;
            var levels = DictionaryUtil.GetIntByKey(offer, "lv");
            // On a track of 100 levels, a player at 95 gets packs of 3 and 5 as targets 98 and
            // 100, and the loop stops there. The worth is that of the levels gained after this
            // cap.
            var target = Math.Min(Pass.GetCurrentChallengeLevel() + levels, last);
            Offer(++shown, sku, $"TO LEVEL {target}", WorthOfLevels(target - Pass.GetCurrentChallengeLevel()),
                new() { ["lv"] = target, ["BuyLv"] = levels });
            if (target == last) break;
        }
        Node.Switch(BtnBooster, Pass.BoosterSku != null);
        Node.OnTap(BtnBooster, static () => Pass.Open<MissionPassBuy2EndDialog>(MissionPassManager.Deal));
        Listen<BuffItem>(BuffItem.BuffOpenMsg, _ => ShowBooster());
        Listen<BuffItem>(BuffItem.BuffAppendMsg, _ => ShowBooster());
        ShowBooster();
    }

    void ShowBooster() => Booster.Stars.Show(Node, BtnBooster + "/Text", Booster.Stars.Duration(Pass.BoosterSku));
}
