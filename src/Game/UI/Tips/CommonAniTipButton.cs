using Engine.Controls;

namespace Game.UI.Tips;

/// <summary>The button beside what a tip explains.</summary>
public class CommonAniTipButton : Component
{
    public CommonAniTipPanel? mCommonAniTipPanel;

    protected override void Created() =>
        Get<Button>()?.Clicked.Add(() => mCommonAniTipPanel.Living()?.OnCommonAniTipButtonClick());
}
