using Game.Actions;

namespace Game.Features.Kit;

/// <summary>
/// How an event has ended for a player who has won nothing in it. The server tells that until he has seen it.
/// </summary>
public sealed class EventEndDialog : EventNoticeDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (qmAction is not { } action) return;
        if (DictionaryUtil.GetObject(action.para, "ContentText") is string text)
            MonoFun.FindTextAndSetText(Node, "ContentPanel/Text", text);
        EventManager.Instance.RemoveServerEventByID(action.eventID);
        new EventSeenRequest(action.eventID).Send();
    }
}
