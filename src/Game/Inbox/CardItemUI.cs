using Game.Actions;
using Game.Actions.Awards;

namespace Game.Inbox;

/// <summary>A letter that brings cards, with the picture of their pack.</summary>
public sealed class CardItemUI : InboxItemUI
{
    public override void InboxItemUIInit(QMEvent? qmEvent)
    {
        base.InboxItemUIInit(qmEvent);
        if (DictionaryUtil.GetListValue(qmEvent?.para, "ButtonAction", "Para", "Reward") is not [Dict first, ..])
            return;
        MonoFun.FindImageAndSetTexture(Node, "Card", AwardNodeManager.CreateAwardNodeByDict(first)?.Picture);
    }
}
