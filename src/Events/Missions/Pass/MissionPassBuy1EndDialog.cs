namespace Events.Missions.Pass;

/// <summary>Packs of levels. The first that finishes the track is the last on offer.</summary>
public sealed class MissionPassBuy1EndDialog : MissionOfferDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var (shown, last) = (0, Pass.MissionChallengeLvList.Count);
        foreach (var offer in Pass.buyLevelList)
        {
            if (MissionPassManager.SkuOf(offer) is not { } sku) continue;
            var levels = DictionaryUtil.GetIntByKey(offer, "lv");
            var target = Math.Min(Pass.GetCurrentChallengeLevel() + levels, last);
            Offer(++shown, sku, $"TO LEVEL {target}", new() { ["lv"] = target, ["BuyLv"] = levels });
            if (target == last) break;
        }
    }
}
