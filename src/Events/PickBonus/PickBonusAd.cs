using Game.Lobby;

namespace Events.PickBonus;

/// <summary>
/// The pick bonus's banner: its share, the sale's figure if there is one, and a way to the default offer.
/// </summary>
public sealed class PickBonusAd : AdItemUI
{
    protected override void Created()
    {
        base.Created();
        Listen<Dict>("PurchaseSuccessUpdateMsg", _ => RefreshData());
        RefreshData();
    }

    public void RefreshData()
    {
        Node.Write("Text", PickBonusPanel.Percent("CurrenyShow"));
        Node.Write("Sale/Text", PickBonusPanel.Percent("PreShow"));
        Node.Switch("Sale", QMConfig.Instant.GetFloatValue(0, PickBonusMainDialog.Key, "PreShow") != 0);
    }

    protected override void OnClick() => SlotEventPoint.OpenDefaultOffer();
}
