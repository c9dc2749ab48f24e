using Game.Actions.Activities;

namespace Game.Shop.Vip;

/// <summary>
/// Counts down how long the VIP booster lends its level; the highest has its points only. Hidden while none runs.
/// </summary>
public sealed class VIPBoosterTime : Component
{
    const string contentStr = "For {0} enjoy {1}";

    /// <summary>The sibling whose place it takes.</summary>
    public string covers = "";

    protected override void Created()
    {
        var vip = VipConfig.GetInstance();
        var activityNode = ActivityDataManager.Instance.GetActivityNodeByKey(VipConfig.VIPBooster);
        var runs = activityNode != null && vip.HasVipBooster;
        Show(runs);
        if (runs)
            CountdownText.Start(Node, "time", activityNode!.endTime, () => Show(false),
                contentStr.Replace("{1}", vip.vipLevel > UserProfile.Instance.ownVipLevel
                    ? vip.GetCurrentVipData().Name : "more VIP points"));
    }

    void Show(bool runs)
    {
        Node.Parent!.Switch(covers, !runs);
        Node.ActiveSelf = runs;
    }
}
