using Game.Actions;

namespace Game.Dialogs;

/// <summary>
/// What the player hasn't opened by a tap passes here: three windows at a start, and one on each way home. The others
/// wait at their places, with a red dot there; the one that has rested longest is next. Between two spins comes only
/// what a spin has brought, and what follows from his own tap isn't counted.
/// </summary>
public sealed class Gate
{
    public const int AtStart = 3, OnWayHome = 1;

    int _room;
    QMEvent? _next;

    public static Gate Current => Stage.Current.Service(static () => new Gate());

    /// <summary>The windows that have opened by themselves since the last such moment.</summary>
    public List<UIDialog> Passed { get; } = [];

    static OneDayStatistics Today => OneDayStatistics.GetInstance();

    /// <summary>A moment at which so many may open. On the way into a machine, those that are left of it may.</summary>
    public void Open(int room)
    {
        _room = room;
        _next = null;
        Passed.Clear();
    }

    /// <summary>For what always has its place, however many have come before it.</summary>
    public void Widen(int more) => _room = Math.Max(_room, Passed.Count) + more;

    /// <summary>Whether this is next. It takes its place once a window of it shows.</summary>
    public bool Admits(QMEvent next)
    {
        _next = Passed.Count < _room ? next : null;
        return _next != null;
    }

    /// <summary>What was next has ended, perhaps without a window.</summary>
    public void Close() => _next = null;

    /// <summary>What would come at every visit, or lies in the inbox as well, opens by itself once a day.</summary>
    public static bool WasShown(QMEvent next) =>
        (next.IsInboxEvent || next.name != "" && next.Result != "") && Today.GetShowTime(KindOf(next)) > 0;

    /// <summary>A window shows that nothing could hold back, such as the notice of a win that was left.</summary>
    public void Count(UIDialog window) => Passed.Add(window);

    internal void See(UIDialog window)
    {
        // The back key's question may come just before the window that is next.
        if (_next == null || Passed.Contains(window)
            || window is WaitingDailogBase or ILoadingDialog or AndroidBackConfirmDialog) return;
        Passed.Add(window);
        // Who closes the game on it hasn't had it yet.
        var kind = KindOf(_next);
        window.AddCloseOnClick(() => Today.AddShowTime(kind));
        _next = null;
    }

    /// <summary>The day is the server's.</summary>
    static string KindOf(QMEvent next) =>
        $"{GroupConfig.NextDay}{next.Result}{next.GetStringByKeyFromPara("DialogName")}";
}
