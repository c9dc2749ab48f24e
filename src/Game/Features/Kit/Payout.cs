using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Slots.Runtime;

namespace Game.Features.Kit;

/// <summary>Prizes that are booked by a balance update, and those that fall due in the middle of play.</summary>
public static class Payout
{
    /// <summary>A server event with this trigger point comes before the next spin.</summary>
    public const string Due = "PayoutDue";

    [ModuleInitializer]
    internal static void Register() => EventTable.Created.Add(95, "payouts", static e =>
    {
        if (e.triggerPoint.Contains(Due, StringComparison.Ordinal)) BetweenSpins.Announce(e);
    });

    /// <summary>Runs what has fallen due, if anything has: the player has just been led to it.</summary>
    public static void RunNow(string result)
    {
        var events = EventManager.Instance;
        if (events.GetQMEventListByEnterName(Due)!.Find(due => due.Result == result && events.IsLeft(due)) is { } next)
            events.RunAlone(next);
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
