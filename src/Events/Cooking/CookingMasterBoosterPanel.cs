using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The coin or the basket booster, with a plus that leads to its offer too.</summary>
public sealed class CookingMasterBoosterPanel : IndieGameBuffPanel1
{
    protected override void Created()
    {
        base.Created();
        Node.OnTap("BtnAdd", OnIndieGameBuffPanelClick);
    }

    public override void OnIndieGameBuffPanelClick() => Kitchen.OpenBuffDialog();
}
