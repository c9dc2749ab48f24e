namespace Game.Shop.Vip;

/// <summary>Explains the perk whose name was tapped; a second tap puts it away.</summary>
public sealed class VipTitleTip : AniTipPanel
{
    Node? _title;

    public void OnShowTipPanelMsg(Node title, string text)
    {
        if (open && title == _title)
        {
            CloseTipPanel();
            return;
        }
        _title = title;
        Node.LocalPosition = Node.LocalPosition with { Y = title.LocalPosition.Y + title.Parent!.LocalPosition.Y };
        MonoFun.FindTextAndSetText(Node, "Text", text);
        OpenTipPanel();
    }
}
