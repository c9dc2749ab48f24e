using Game.Actions;

namespace Game.Features.Entry;

/// <summary>A button that runs the event which brought it, and goes when that event's time is over.</summary>
public class QMEventPendant : PendantItem
{
    protected QMEvent? mQmEvent;

    public virtual void SetQmEvent(QMEvent qmEvent) => mQmEvent = qmEvent;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "", OnClick);
        if (mQmEvent != null && mQmEvent.EndDateTime != DateTime.MaxValue)
            CountdownText.Start(Node, "ExpireTIme/Text", mQmEvent.EndDateTime);
    }

    protected override void Update()
    {
        if (mQmEvent?.IsEventExpiration() == true) DestroyPendant();
    }

    protected virtual void OnClick()
    {
        if (mQmEvent?.CheckSatisfy() != true) return;
        mQmEvent.doAction();
        ThirdPartyTraceManager.Instance.LOBBY_ICON_Trace(Node.Name);
    }
}
