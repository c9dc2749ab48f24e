namespace Events.Sales;

/// <summary>Shows the perks of the VIP level that the booster lends.</summary>
public sealed class VIPBoosterDialog : SaleDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (PlayContext.Current.Machine is { } machine) OneMachineStatistics.GetInstance().AddShowTime(machine);
    }
}
