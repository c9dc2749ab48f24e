using System.Collections;

namespace Game.Platform;

/// <summary>What runs with every frame for the whole life of the game, and what happens when it rests.</summary>
public sealed class QuillmoreSdkObject
{
    readonly List<Notify> notifys = [];

    QuillmoreSdkObject() => Stage.Current.Routines.Start(Frames());

    public static QuillmoreSdkObject Instance => Singleton<QuillmoreSdkObject>.getInstance(needClear: false);

    public AverageFrame averageFrame { get; } = new();

    /// <summary>The window is minimised or closing.</summary>
    public bool IsResting { get; private set; }

    public void AddNotify(Notify notify) => notifys.Add(notify);

    public Notify? GetNotify(string? notifyKey) =>
        notifys.Find(n => !string.IsNullOrEmpty(n.notifyKey) && n.notifyKey == notifyKey);

    public void RemoveNotify(Notify? notify)
    {
        if (notify != null) notifys.Remove(notify);
    }

    /// <summary>
    /// The window was minimised or is closing (true), or is back. Everything unsaved reaches the disk; no step can stop
    /// another.
    /// </summary>
    public void OnApplicationPause(bool paused)
    {
        if (paused == IsResting) return;
        IsResting = paused;
        GameHooks.Pausing.Run(paused);
    }

    IEnumerator Frames()
    {
        for (var last = Stage.Current.Clock.Real; ; )
        {
            yield return null;
            var now = Stage.Current.Clock.Real;
            averageFrame.ChangeFrame((float)(now - last));
            last = now;
            Tick(ServerTime.Now);
        }
    }

    void Tick(DateTime now)
    {
        for (var i = 0; i < notifys.Count;)
        {
            var notify = notifys[i];
            if (notify.isEnd(now))
            {
                notifys.RemoveAt(i);
                Call(notify.endAction);
            }
            else
            {
                Call(notify.updataAction);
                i++;
            }
        }
    }

    static void Call(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException("Notify:" + e);
        }
    }
}
