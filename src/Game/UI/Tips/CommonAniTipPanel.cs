using Engine.Controls;

namespace Game.UI.Tips;

/// <summary>A tip with a button that opens and closes it, and perhaps a mask that darkens what lies behind.</summary>
public class CommonAniTipPanel : AniTipPanel
{
    public Node? mBlackMaskObj;

    public bool isOpening { get; private set; }
    public Action? mOpenCallback { get; set; }
    public Action? mCloseCallback { get; set; }

    public override void OpenTipPanel()
    {
        isOpening = true;
        base.OpenTipPanel();
        mOpenCallback?.Invoke();
        MonoFun.SetSceneObject_Active(mBlackMaskObj, true);
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        isOpening = false;
        mCloseCallback?.Invoke();
        MonoFun.SetSceneObject_Active(mBlackMaskObj, false);
    }

    public void OnCommonAniTipButtonClick()
    {
        if (isOpening) CloseTipPanel();
        else ShowAniTipsPane();
    }

    public void OnOpenAniTipButtonClick()
    {
        if (!isOpening) ShowAniTipsPane();
    }

    public void OnCloseAniTipButtonClick()
    {
        if (isOpening) CloseTipPanel();
    }
}

/// <summary>The button beside what a tip explains.</summary>
public class CommonAniTipButton : Component
{
    public CommonAniTipPanel? mCommonAniTipPanel;

    protected override void Created() => Get<Button>()?.Clicked.Add(() => mCommonAniTipPanel.Living()?.OnCommonAniTipButtonClick());
}

/// <summary>Closes a tip; without one named, the tip that it lies in.</summary>
public class CommonAniTipCloseButton : Component
{
    public CommonAniTipPanel? mCommonAniTipPanel;

    protected override void Created() => Get<Button>()?.Clicked.Add(() => OnButtonClick());

    public virtual void OnButtonClick() => (mCommonAniTipPanel ??= Node.GetAbove<CommonAniTipPanel>()).Living()?.OnCloseAniTipButtonClick();
}

/// <summary>The mask behind a tip, which stays until the tip has left.</summary>
public sealed class CommonTipsPanelBlcakMaskUI : Component
{
    public Node? mBlackMaskObj;

    protected override void Created()
    {
        if (Get<CommonAniTipPanel>() is not { } panel) return;
        panel.mOpenCallback = () => MonoFun.SetSceneObject_Active(mBlackMaskObj, true);
        panel.mCloseCallback = () => MonoFun.DelayAction(0.2f, () =>
        {
            if (!panel.isOpening) MonoFun.SetSceneObject_Active(mBlackMaskObj, false);
        });
    }
}
