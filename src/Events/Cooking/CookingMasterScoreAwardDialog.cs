using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>What a dish has earned for the leaderboard.</summary>
public sealed class CookingMasterScoreAwardDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Text", Kitchen.GetDishPointsText());
    }
}
