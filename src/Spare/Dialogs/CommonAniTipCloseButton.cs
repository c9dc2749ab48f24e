namespace Spare.Dialogs;

/// <summary>Closes a tip; without one named, the tip that it lies in.</summary>
public class CommonAniTipCloseButton : Component
{
    public CommonAniTipPanel? mCommonAniTipPanel;

    protected override void Created() => Get<Button>()?.Clicked.Add(() => OnButtonClick());

    public virtual void OnButtonClick() =>
        (mCommonAniTipPanel ??= Node.GetAbove<CommonAniTipPanel>()).Living()?.OnCloseAniTipButtonClick();
}
