namespace Events.PickAdventure;

/// <summary>What a level pays. The present level's coins follow their addition.</summary>
public sealed class SecPickGameLevelTIpAwardPanel : Component
{
    /// <summary>Below 0 for the present level.</summary>
    public int myOrder = -1;

    protected override void Created()
    {
        if (myOrder < 0) myOrder = SecPickGameManager.Instance.mNowLevel;
        Listen(SecPickMsg.Addition, Show);
        Listen(SecPickMsg.SwitchRound, Show);
        Show();
    }

    void Show() => Get<CommonAwardPanel>()!.RefreshUI(
        SecPickGameManager.Instance.GetmLevelAwardListNodeByOrder(myOrder));
}
