using System.Collections;
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Features.Kit;

/// <summary>Prizes that are booked by a balance update, and those that fall due in the middle of play.</summary>
public static class Payout
{
    /// <summary>A server event with this trigger point runs as soon as it disturbs nothing.</summary>
    public const string Due = "PayoutDue";

    [ModuleInitializer]
    internal static void Register() => EventTable.Created.Add(95, "payouts", static e =>
    {
        if (QMCross.IsEnterLobby && e.triggerPoint.Contains(Due, StringComparison.Ordinal) && IsFirst(e))
            RunWhenQuiet(e);
    });

    static List<QMEvent> Waiting => Stage.Current.Service(static () => new List<QMEvent>());

    /// <summary>Runs what has fallen due, if anything has: the player has just been led to it.</summary>
    public static void RunNow(string result)
    {
        if (Waiting.Find(due => due.Result == result && EventManager.Instance.IsLeft(due)) is { } next)
            EventManager.Instance.RunAlone(next);
    }

    /// <summary>
    /// Of prizes of one kind that wait together, as after a night of automatic spins, one shows. The others lie in the
    /// inbox.
    /// </summary>
    static bool IsFirst(QMEvent due)
    {
        var waiting = Waiting;
        waiting.RemoveAll(static other => !EventManager.Instance.IsLeft(other));
        if (due.IsInboxEvent && waiting.Exists(other => other.Result == due.Result
            && other.GetStringByKeyFromPara("DialogName") == due.GetStringByKeyFromPara("DialogName")))
            return false;
        waiting.Add(due);
        return true;
    }

    static bool IsQuiet => QMCross.IsEnterLobby && BetweenSpins.Now
        && DialogManager.Instance.Showing.Count == 0 && !FlyAnimation.UnderWay;

    /// <summary>For what an open machine shows by itself: it comes once nothing in the lobby is disturbed.</summary>
    public static void ShowInLobby(Action news) =>
        Stage.Current.Routines.Start(Once(static () => IsQuiet && PlayContext.Current.Machine == null, news));

    static void RunWhenQuiet(QMEvent due) => RunWhenQuiet(() => EventManager.Instance.RunAlone(due));

    /// <summary>For what has come in the middle of play: it is told as soon as it disturbs nothing.</summary>
    public static void RunWhenQuiet(Action news) => Stage.Current.Routines.Start(Once(static () => IsQuiet, () =>
        BetweenSpins.Announce(news, dropped: () => RunWhenQuiet(news))));

    static IEnumerator Once(Func<bool> may, Action news)
    {
        yield return Wait.Seconds(0.5);
        yield return Wait.Until(may);
        news();
    }

    /// <param name="answered">Takes whether the server has booked it.</param>
    public static void Book(long coins, AddCoinType reason, Dict? para, Action<bool> answered) =>
        UserProfile.Instance.IncreaseBalance(coins, reason, para, true,
            new WebRequestQMEvent().SetRequestCallBackWithOnEnd((_, success) => answered(success)));

    /// <summary>Lets coins fly to the balance, which then shows them.</summary>
    public static void Fly(Node from, int coins = 15, PathType path = PathType.Position)
    {
        UserProfile.Instance.JustSendMessage();
        Stage.Current.Bus.Send(AddAmount.CollectBonus, from, path, coins);
    }
}
