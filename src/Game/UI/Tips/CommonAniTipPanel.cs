using Game.Actions;

namespace Game.UI.Tips;

/// <summary>A tip with a button that opens and closes it, and perhaps a mask that darkens what lies behind.</summary>
public class CommonAniTipPanel : AniTipPanel
{
    public Node? mBlackMaskObj;

    /// <summary>What it tells was over before its turn came.</summary>
    bool _withdrawn;

    public bool isOpening { get; private set; }
    public Action? mOpenCallback { get; set; }
    public Action? mCloseCallback { get; set; }

    public override bool IsOld(QMEvent? news) => _withdrawn;

    public override void OpenTipPanel()
    {
        isOpening = true;
        base.OpenTipPanel();
        mOpenCallback?.Invoke();
        Fade.In(mBlackMaskObj);
    }

    public override void OnTipPanelClose()
    {
        base.OnTipPanelClose();
        isOpening = false;
        mCloseCallback?.Invoke();
        Fade.Out(mBlackMaskObj);
    }

    public void OnCommonAniTipButtonClick()
    {
        if (isOpening) CloseIfRead();
        else OnOpenAniTipButtonClick();
    }

    public void OnOpenAniTipButtonClick()
    {
        _withdrawn = false;
        if (!isOpening) ShowAniTipsPane();
    }

    public void OnCloseAniTipButtonClick()
    {
        _withdrawn = true;
        if (isOpening) CloseTipPanel();
    }
}
