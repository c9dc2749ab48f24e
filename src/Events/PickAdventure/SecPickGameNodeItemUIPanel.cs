namespace Events.PickAdventure;

/// <summary>Shows as many markers as the level has rooms, and the chest after them.</summary>
public sealed class SecPickGameNodeItemUIPanel : Component
{
    protected override void Created()
    {
        foreach (var marker in Node.GetAllBelow<SecPickGameNodeItemUI>())
            marker.Node.ActiveSelf = marker.myOrder <= SecPickGameManager.Instance.mNowLevelNodeCount;
    }
}
