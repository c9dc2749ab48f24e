using Game.Shop.Vip;

namespace Events.Sales;

/// <summary>Shows the perks of the VIP level that the booster lends.</summary>
public sealed class VIPBoosterDialog : SaleDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (PlayContext.Current.Machine is { } machine) OneMachineStatistics.GetInstance().AddShowTime(machine);
        if (UserProfile.Instance.getPlayer().vipLv >= VipConfig.GetInstance().MaxVIPLevel)
            Node.Write("ContentPanel/Lent", "More VIP points!");
    }

    /// <summary>The booster has a factor of its own on VIP points.</summary>
    protected override void Started()
    {
        base.Started();
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Perks/VipPoints/Text",
            FormattableString.Invariant($"X{Terms.VipPointMultiple()}"));
    }
}
