using System.Collections;

namespace Game.Network;

/// <summary>Looks at every request in flight once a frame and hands on the finished ones, one after another.</summary>
public sealed class WebRequestManager
{
    readonly Queue<BaseRequest> m_wwwQueue = new();
    readonly Queue<Action> m_wwwRegistQueue = new();
    bool _running;

    WebRequestManager() { }

    public static WebRequestManager Instance => Singleton<WebRequestManager>.getInstance(needClear: false);

    internal Envelope Envelope { get; } = new(QuillmoreSettings.MD5Key);

    /// <summary>Starts the loops; later calls do nothing.</summary>
    public void Init()
    {
        if (_running) return;
        _running = true;
        Stage.Current.Routines.Start(LoopCreateHttpRequest());
        Stage.Current.Routines.Start(LoopCheckHttpRequest());
    }

    public void AppendHttp(BaseRequest request) => AppendAction(() => m_wwwQueue.Enqueue(request));

    public void AppendAction(Action action) => m_wwwRegistQueue.Enqueue(action);

    IEnumerator LoopCreateHttpRequest()
    {
        for (;; )
        {
            while (m_wwwRegistQueue.TryDequeue(out var action))
                Try(action, "Dequeue");
            yield return null;
        }
    }

    IEnumerator LoopCheckHttpRequest()
    {
        for (;; )
        {
            // What is still under way joins the queue again only in the next frame.
            while (m_wwwQueue.TryDequeue(out var request))
            {
                if (request.isError()) Try(request.OnRespond, request.GetCommand() + "_OnRespond");
                else if (request.isDone())
                {
                    if (!Try(request.OnRespond, request.GetCommand() + "_OnRespond")) request.OnDealFail();
                }
                else
                {
                    // The request itself is well: only its listener goes.
                    if (!Try(request.OnProgerss, request.GetCommand() + "_OnProgerss")) request.onProgress = null;
                    AppendHttp(request);
                }
            }
            yield return null;
        }
    }

    static bool Try(Action action, string what)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{what}:{e}");
            return false;
        }
    }
}
