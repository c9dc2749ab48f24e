using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>A spin task has paid its currency.</summary>
public sealed class CookingMasterStartDialog : IndieGameStartDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Switch("ContentPanel/Maximum", Kitchen.CheckCurrencyTaskFull());
    }
}
