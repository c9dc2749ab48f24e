namespace Events.HatCarnival;

/// <summary>The hats beside the reels, until the carnival ends or all is collected.</summary>
public sealed class SlotHatCarnivalBtn : BackLoadButton
{
    protected override void Created()
    {
        base.Created();
        Listen(HatCarnivalManager.ScoreMsg, Refresh);
        Listen(HatCarnivalManager.CompleteMsg, DestroyButton);
        Refresh();
    }

    void Refresh()
    {
        var hats = HatCarnivalManager.Instance;
        Node.Get<SliderSmoothMgr>("Slider")!.SetValue(hats.GetScoreProgress());
        Node.Write("Text", hats.GetScoreProgressText());
        Node.Get<RedPointUI>("RedPoint")!.RefreshUI(hats.CheckNowCollectReward() ? 1 : 0);
    }
}
