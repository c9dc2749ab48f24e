namespace Events.Album;

/// <summary>Opens the card dialog that the event's parameters ask for.</summary>
public sealed class OpenBrixaCardDialog(Dict? para, Dict? log) : QMAction(para, log)
{
    protected override void Do()
    {
        var screen = para.ContainsKey("isAll") ? $"BrixaCard{(Is("isAll") ? "All" : "Single")}GroupSettlementDialog"
            : Is("isWild") ? "BrixaCardWildDialog"
            : Is("isGuide") ? "BrixaCardActivityDialog"
            : Is("isMain") ? "BrixaCardsMainPanelDialog"
            : Is("SeasonSwitch") ? "BrixaCardsSeasonalMeasuresDialog"
            : null;
        var pack = $"BrixaCardAdd{(Is("isACE") ? "Ace" : "")}{(Is("needUnpack") ? "CardBag" : "Cards")}Dialog";
        BrixaCardGameManager.Instance.OpenFor(this, screen ?? pack, chains: screen == null);
    }

    bool Is(string flag) => DictionaryUtil.GetBoolByKey(para, flag);
}
