namespace Game.Actions;

/// <summary>
/// A server request as an event: it runs the handling of the reply. At the head of a queue the reply's rewards follow
/// it.
/// </summary>
public sealed class WebRequestQMEvent : QMEvent, IRequestEvent
{
    Action<Dict?, bool>? mRequestCallBack;

    public Action<QMEventGroup>? eventGroupEndCallBack { get; private set; }

    /// <summary>The reply; null after a failure of the transport.</summary>
    public Dict? userData { get; private set; }
    public bool successed { get; private set; }

    /// <param name="requestCallBack">Takes the reply and whether the request succeeded, and ends the event.</param>
    /// <param name="groupEndCallBack">Called when the queue that this event was run in has ended.</param>
    public WebRequestQMEvent(Action<Dict?, bool>? requestCallBack = null, Action<QMEventGroup>? groupEndCallBack = null)
    {
        mRequestCallBack = requestCallBack;
        eventGroupEndCallBack = groupEndCallBack;
        name = nameof(WebRequestQMEvent);
        qmAction = new ManualQMAction(ActionContent);
    }

    public WebRequestQMEvent(Action<QMEventGroup> groupEndCallBack) : this(null, groupEndCallBack) { }

    public WebRequestQMEvent SetPara(Dict? reply, bool success)
    {
        userData = reply;
        successed = success;
        return this;
    }

    void IRequestEvent.SetPara(Dict? reply, bool successed) => SetPara(reply, successed);

    /// <summary>The callback has to end the event.</summary>
    public WebRequestQMEvent SetRequestCallBack(Action<Dict?, bool>? callback)
    {
        mRequestCallBack = callback;
        return this;
    }

    /// <summary>The event ends right after the callback.</summary>
    public WebRequestQMEvent SetRequestCallBackWithOnEnd(Action<Dict?, bool>? callback) => SetRequestCallBack((reply,
        success) =>
    {
        callback?.Invoke(reply, success);
        onEnd();
    });

    public WebRequestQMEvent SetEventGroupCallBack(Action<QMEventGroup>? callback)
    {
        eventGroupEndCallBack = callback;
        return this;
    }

    /// <summary>The enter point whose events follow the reply.</summary>
    public WebRequestQMEvent SetTringgerPoint(string value)
    {
        triggerPoint = value;
        return this;
    }

    void ActionContent()
    {
        if (mRequestCallBack == null) Finish();
        else Safely.Call(() => mRequestCallBack(userData, successed), "request callback", failed: Finish);
    }

    void Finish()
    {
        onStart();
        onEnd();
    }
}
