namespace Events.Missions.Pass;

/// <summary>Sells the pass, alone or with levels as long as the track has room for them all.</summary>
public sealed class MissionPassBuy4EndDialog : MissionOfferDialog
{
    public override void InitUI()
    {
        base.InitUI();
        CloseWithSeason();
        // The pass ends with the season, which may be hours away.
        CountdownText.Start(Node, "ContentPanel/Text", Pass.EndDateTime,
            format: "A gold reward on every level of this season, which ends in {0}.");
        var left = Pass.MissionChallengeLvList.Count - Pass.GetCurrentChallengeLevel();
        var plain = Pass.UnlockAndLvUpList.Select(MissionPassManager.SkuOf).FirstOrDefault()?.price ?? 0;
        foreach (var (i, offer) in Pass.UnlockAndLvUpList.Index())
        {
            var levels = DictionaryUtil.GetIntByKey(offer, "LvUp");
            if (MissionPassManager.SkuOf(offer) is { } sku && levels <= left && !Pass.IsBuyUnlock())
                Offer(i + 1, sku, levels > 0 ? $"PASS +{levels} LEVELS" : "GOLD PASS",
                    plain + WorthOfLevels(levels), new() { ["lv"] = levels });
        }
    }
}
