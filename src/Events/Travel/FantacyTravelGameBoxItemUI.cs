using static Events.Travel.Shortcuts;

namespace Events.Travel;

/// <summary>The chests of one rarity: a tap opens one, or the shop when there is none.</summary>
public sealed class FantacyTravelGameBoxItemUI : PlayAnimatorMono
{
    public string boxType = "";

    protected override void Created()
    {
        base.Created();
        Listen(TravelMsg.BoxCount, RefreshBoxStatus);
        RefreshBoxStatus();
        Node.OnTap("", () =>
        {
            if (Trip.GetBoxNumberByType(boxType) > 0) FantacyTravelGameBoxDialog.Open(boxType, [boxType]);
            else MonoFun_Slot.OpenShopWithAction(Node, boxType);
        });
    }

    public void RefreshBoxStatus()
    {
        var count = Trip.GetBoxNumberByType(boxType);
        Node.Get<RedPointUI>("RedPoint")!.RefreshUI(count);
        PlayAnimation(count < 1 ? "hide" : "open");
    }
}
