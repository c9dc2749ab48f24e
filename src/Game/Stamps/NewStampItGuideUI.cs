/*
 * Shows a tip about the stamps and tells the server that it was seen. OpenTip sets the panel's
 * callbacks before it opens the panel; CloseTip, from the shop's message or a tap on the mask,
 * closes it again.
 */
using Engine.Controls;
using Game.Actions;

namespace Game.Stamps;

/// <summary>The tip about the stamps. It goes when the shop opens, and with a tap once it could be read.</summary>
public sealed class NewStampItGuideUI : Component
{
    const float ReadingTime = 2;

    [Child("Mask")] Button mask = null!;
    bool _seen;

    CommonAniTipPanel tipPanel => Get<CommonAniTipPanel>()!;

    protected override void Created()
    {
        Listen("OpenShop", CloseTip);
        mask.Clicked += CloseTip;
        mask.Enabled = false;
    }

    public void OpenTip()
    {
        tipPanel.mOpenCallback = () => MonoFun.FindSceneObjectAndSetActive(Node, "Mask", true);
        tipPanel.mCloseCallback = () =>
        {
            MonoFun.FindSceneObjectAndSetActive(Node, "Mask", false);
            Tell();
        };
        tipPanel.OnOpenAniTipButtonClick();
        this.After(ReadingTime, () => mask.Enabled = true);
    }

    void CloseTip()
    {
        tipPanel.OnCloseAniTipButtonClick();
        Tell();
    }

    void Tell()
    {
        // CloseTip and the panel's close callback both come here; the flag lets just the first of
        // them send the request.
        if (!_seen) new EventSeenRequest("StampItChangeVersion").Send();
        _seen = true;
    }
}
