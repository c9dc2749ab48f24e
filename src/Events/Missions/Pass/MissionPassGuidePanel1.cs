namespace Events.Missions.Pass;

/// <summary>
/// Explains the chest when the track is finished. It covers the window; a tap or three seconds lead to the next step,
/// and the last one opens the chest.
/// </summary>
public sealed class MissionPassGuidePanel1 : Component
{
    static readonly (string At, string Words)[] Steps =
    [
        ("Top/Slider", "From now on your stars raise the chest’s level."),
        ("ContentPanel/MissionPassPanel/Prize/Chest", "Each of its levels puts more coins into it. Have a look!"),
    ];

    int guideIndex;
    Motion? _next;

    protected override void Created() => Node.OnCalmTap("", Next);

    protected override void Shown()
    {
        guideIndex = 0;
        Next();
    }

    void Next()
    {
        _next?.Kill();
        var window = Node.Window();
        if (guideIndex < Steps.Length)
        {
            var (at, words) = Steps[guideIndex++];
            MissionPassLvAwardTipPanel.ShowAt(window.Find(at)!, words);
            _next = this.After(3, Next);
            return;
        }
        window.Get<CommonAniTipPanel>("Tip")!.OnCloseAniTipButtonClick();
        Node.ActiveSelf = false;
        MissionPassManager.Instance.IsGuideEnd = true;
        MissionPassManager.Instance.OpenMissionChestDialog();
    }
}
