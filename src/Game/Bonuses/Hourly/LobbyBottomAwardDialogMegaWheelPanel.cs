/*
 * Booth for the mega wheel: it marks the progress towards it, works out its top prize and opens
 * the wheel or, before it, a booster sale.
 */
using Game.Actions;

namespace Game.Bonuses.Hourly;

/// <summary>Counts the super coins that lead to the mega wheel, and shows its top prize.</summary>
public sealed class LobbyBottomAwardDialogMegaWheelPanel : BonusBooth
{
    /// <summary>
    /// Set from the press until the action completes, so that a second press can't open the wheel
    /// twice.
    /// </summary>
    bool IsCollecting;

    protected override bool IsReady => LobbyBottomAwardMgr.IsMegaWheelGameCollcet();

    public override void RefreshUI()
    {
        base.RefreshUI();
        ShowMarks(GroupConfig.hourlyCoinsNum);
    }

    /// <summary>
    /// Takes the first wedge of the table as the top prize. A factor of 3, a booster of 2, a wedge
    /// of 10 and a VIP share of 0.5 make 90 times the bonus.
    /// </summary>
    protected override long Amount(float factor)
    {
        var wedge = QMConfig.Instant.GetListValue("HourlyBonus", "WheelData_Black1")?.FirstOrDefault() as Dict;
        return UserProfile.Instance.timelyBonus.Times(factor, Perks.Factor(Perks.PowerWheel),
            DictionaryUtil.GetLongByKey(wedge, "Value"), 1 + Perks.Vip(Perks.WheelBonus));
    }

    protected override void Collect(Node button)
    {
        if (IsCollecting) return;
        IsCollecting = true;
        var action = new QMAction().SetOwnerName(button.Name).SetOwner(button)
            .SetOnComplete(() => IsCollecting = false);
        if (PowerWheelSaleDialog.IsOffered) BonusViews.Open<PowerWheelSaleDialog>(action: action);
        else Centre.OpenHourlyDialog(action);
    }
}
