namespace Spare.Dialogs;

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
