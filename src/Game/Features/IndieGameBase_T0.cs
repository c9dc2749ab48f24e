/*
 * Runs an event on its section of the server's reply alone, with no configuration beside it.
 * ParseIndieGameData drives a pass: ParseRoundInfo calls RefreshLevelInfo, which calls
 * RefreshScore, and each takes its own values from the section that the last one hands back. So
 * score, level and round coins are stored before the end of the event is checked.
 */
using Game.Actions.Awards;
using Game.Shop;

namespace Game.Features;

/// <summary>
/// An event that has no configuration: all of it comes in its section of the reply. It unlocks itself.
/// </summary>
public abstract class IndieGameBase_T0 : IndieGameBase
{
    public const string levelInfo_Key = "levelInfo";

    int continueGetGameCardCounter;

    public long RoundCoins;

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        if (ParseRoundInfo(reply) is not { } section) return null;
        if (IsPast(section))
        {
            Shut("it has ended");
            return null;
        }
        SetBundleName_And_CheckLoadBundle(section);
        levelLimit = DictionaryUtil.GetIntByKey(section, "levelLimit", -1);
        // Needs the bundle names read above, since validity counts bundles. An event that fails
        // still returns its section, but registers no SKUs, events or pendants.
        if (!IsGameValid()) return section;
        PaymentManager.GetInstance.AddSkus(section);
        SkuName = DictionaryUtil.GetObject(section, "Sku") as string;
        SpinCardMaxCount = DictionaryUtil.GetIntByKey(section, "spinCardMax", 30);
        showActivityDialog = DictionaryUtil.GetBoolByKey(section, "showActivityDialog");
        CheckCreateEvent(section);
        CheckPendant(section);
        if (!CheckLimitLevel()) AwardNodeManager.Instance.SetIndieGameWildCard(GetIndieGameNormalCard_Key());
        return section;
    }

    public virtual void OnUpdateStatusResponse(Dict? reply)
    {
        ParseIndieGameBaseData_Try_Catch(reply);
        IsUpdateStatusing = false;
    }

    public virtual Dict? ParseRoundInfo(Dict? reply)
    {
        var section = RefreshLevelInfo(reply);
        // A missing, zero or negative amount leaves the last known coins standing.
        if (DictionaryUtil.GetLongByKey(section, "roundCoins", -1) is > 0 and var coins) RoundCoins = coins;
        return section;
    }

    public virtual Dict? RefreshLevelInfo(Dict? reply)
    {
        var section = RefreshScore(reply);
        if (DictionaryUtil.GetIntValue(section, -1, levelInfo_Key, "index") is > 0 and var index) LevelIndex = index;
        return section;
    }

    /// <summary>
    /// Until this is called the count runs on, so the sixth and later cards give true too.
    /// </summary>
    public void ResetContinueGetGameCardCounter() => continueGetGameCardCounter = 0;

    /// <summary>True from the fifth card in a row.</summary>
    public bool AddAndCheckContinueGetGameCardCounter() => ++continueGetGameCardCounter > 4;

    public string GetRoundCoinsText() => Utilities.SpriteAssetFontSettlement4(RoundCoins);
}
