namespace Events.Missions.Pass;

/// <summary>Sells the pass, alone or with levels.</summary>
public sealed class MissionPassBuy4EndDialog : MissionOfferDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var plain = Pass.UnlockAndLvUpList.Select(MissionPassManager.SkuOf).FirstOrDefault()?.price ?? 0;
        foreach (var (i, offer) in Pass.UnlockAndLvUpList.Index())
        {
            var levels = DictionaryUtil.GetIntByKey(offer, "LvUp");
            if (MissionPassManager.SkuOf(offer) is { } sku && !Pass.IsBuyUnlock())
                Offer(i + 1, sku, levels > 0 ? $"PASS +{levels} LEVELS" : "GOLD PASS",
                    plain + WorthOfLevels(levels), new() { ["lv"] = levels });
        }
    }
}
