namespace Game.Shop.Vip;

/// <summary>Explains what was tapped; a second tap puts it away, and so does another tip.</summary>
public sealed class VipTitleTip : AniTipPanel
{
    public const string VipTitleTipCloseMsg = "VipTitleTipCloseMsg";

    string _text = "";

    protected override void Created()
    {
        base.Created();
        Listen(VipTitleTipCloseMsg, OnCloseTipPanelMsg);
    }

    /// <summary>Beside a line of the table.</summary>
    public void OnShowTipPanelMsg(Node title, string text)
    {
        Node.LocalPosition = Node.LocalPosition with { Y = title.LocalPosition.Y + title.Parent!.LocalPosition.Y };
        OnShowTipPanelMsg(text);
    }

    public void OnShowTipPanelMsg(string text)
    {
        if (open && text == _text)
        {
            CloseIfRead();
            return;
        }
        Stage.Bus.Send(VipTitleTipCloseMsg);
        Node.Write("Text", _text = text);
        OpenTipPanel();
    }

    void OnCloseTipPanelMsg()
    {
        if (open) CloseTipPanel();
    }
}
