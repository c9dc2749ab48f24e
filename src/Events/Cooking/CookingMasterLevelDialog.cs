using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>The round's levels beside its award; the tutorial begins here.</summary>
public sealed class CookingMasterLevelDialog : UIDialog
{
    [Child("ContentPanel/LevelListView/Viewport/Content")] Node mLevelContent = null!;

    public override void InitUI()
    {
        base.InitUI();
        this.CountDown();
        OnGuide();
        Node.OnTap("GuidePanel/1/BlackMask", () =>
        {
            Kitchen.mGuideIndex++;
            OnGuide();
        });
        // From the fourth level on, the list opens at its end.
        var hidden = mLevelContent.Size.Y - mLevelContent.Parent!.Size.Y;
        if (Kitchen.NowLevel >= 3) mLevelContent.AnchoredPosition = mLevelContent.AnchoredPosition with { Y = hidden };
    }

    public void OnGuide() => Node.ShowHint(1, 2);
}
