namespace Events.PickAdventure;

/// <summary>Shows as many urns as the room has.</summary>
public sealed class SecPickGamePickItemUIPanel : Component
{
    protected override void Created()
    {
        Listen(SecPickMsg.GiveUpDone, Show);
        Listen(SecPickMsg.NewNode, Show);
        Show();
    }

    void Show()
    {
        var count = SecPickGameManager.Instance.GetmNowPickDataList().Count;
        if (count < 2) return;
        foreach (var item in Node.GetAllBelow<SecPickGamePickItemUI>()) item.Node.ActiveSelf = item.myOrder <= count;
    }
}
