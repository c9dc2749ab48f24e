namespace Events.CircleRoad;

/// <summary>The picture of the reward that lies on a site.</summary>
public sealed class CircleRoadGameAwardNodeUI : Component
{
    AwardItemUI mAwardItemUI => Node.GetOrAdd<AwardItemUI>();

    /// <summary>The site, from 1.</summary>
    public int mPos { get; private set; }

    /// <summary>Shows the first award of the list, without a text.</summary>
    public void InitCircleRoadGameAwardNodeUI(int pos, List<object?>? reward)
    {
        mPos = pos;
        if (AwardNodeManager.RewardObjectListToAwardNode(reward) is [var first, ..])
            mAwardItemUI.AwardItemUIInit(first.GetIconName(), "", null);
    }
}
