/*
 * Picks a dialog from the flags in the event's parameters, writes its name, bundle and way of
 * opening back into them, and hands itself to the album's manager.
 */
namespace Events.Album;

/// <summary>Opens the card dialog that the event's parameters ask for.</summary>
public sealed class OpenBrixaCardDialog(Dict? para, Dict? log) : OpenDialog(para, log)
{
    /// <summary>
    /// True when no flag of another screen applies, so it has to name the same flags as Screen
    /// does.
    /// </summary>
    bool IsPack =>
        !para.ContainsKey("isAll") && !Is("isWild") && !Is("isGuide") && !Is("isMain") && !Is("SeasonSwitch");

    /// <summary>
    /// The first match wins. For isAll the key alone decides, and its value only picks All or
    /// Single. A pack with isACE and needUnpack gives BrixaCardAddAceCardBagDialog.
    /// </summary>
    string Screen => para.ContainsKey("isAll") ? $"BrixaCard{(Is("isAll") ? "All" : "Single")}GroupSettlementDialog"
        : Is("isWild") ? "BrixaCardWildDialog"
        : Is("isGuide") ? "BrixaCardActivityDialog"
        : Is("isMain") ? "BrixaCardsMainPanelDialog"
        : Is("SeasonSwitch") ? "BrixaCardsSeasonalMeasuresDialog"
        : $"BrixaCardAdd{(Is("isACE") ? "Ace" : "")}{(Is("needUnpack") ? "CardBag" : "Cards")}Dialog";

    public override void DealParaDict()
    {
        (para["DialogName"], para["BundleName"]) = (Screen, BrixaCardGameManager.Instance.GetkGameMainBundleName());
        // Back in the lobby the road waits already, which may open the album.
        var inTurn = Is("isGuide") || DialogManager.Instance is { Showing.Count: 0, WaitingCount: > 0 };
        para["OpenMethod"] = inTurn ? "Open" : "OpenAtOnce";
    }

    protected override void Do()
    {
        DealParaDict();
        BrixaCardGameManager.Instance.OpenFor(this, chains: IsPack);
    }

    bool Is(string flag) => DictionaryUtil.GetBoolByKey(para, flag);
}
