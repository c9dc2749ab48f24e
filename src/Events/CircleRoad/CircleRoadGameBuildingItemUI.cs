namespace Events.CircleRoad;

/// <summary>One building of a town: pale at first, and coloured from the ground up as it is built.</summary>
public sealed class CircleRoadGameBuildingItemUI : PlayAnimatorMono
{
    public string Picture => Node.Get<Image>("House")!.Picture;

    public void SetCurrentProgress(float progress) =>
        Node.Get<ImageGrayMaskController>("House")!.SetImageGrayMaskProgress(progress);
}
