namespace Events.Clans.Chat;

/// <summary>The second for which the chat shows that older messages are coming.</summary>
public sealed class BrixaClanChatDataMgr : Component
{
    Action? _finished;
    double _left;

    /// <summary>A new wait takes the place of one that runs.</summary>
    public void RequestLoadMoreDataList(Action onLoadMoreFinished) => (_finished, _left) = (onLoadMoreFinished, 1);

    protected override void Update()
    {
        if (_finished is not { } finished || (_left -= Clock.Step) > 0) return;
        _finished = null;
        finished();
    }
}
