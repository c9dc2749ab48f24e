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
        if (QMCross.IsEnterLobby && e.triggerPoint.Contains(Due, StringComparison.Ordinal))
            Stage.Current.Routines.Start(RunWhenQuiet(e));
    });

    static IEnumerator RunWhenQuiet(QMEvent due)
    {
        yield return Wait.Seconds(0.5);
        yield return Wait.Until(static () =>
            BetweenSpins.Now && DialogManager.Instance.Showing.Count == 0 && !FlyAnimation.UnderWay);
        BetweenSpins.Announce(() =>
        {
            if (EventManager.Instance.GetSeverEventByID(due.eventID) == due) due.doAction();
        }, dropped: () => Stage.Current.Routines.Start(RunWhenQuiet(due)));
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
