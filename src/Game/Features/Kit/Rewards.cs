using System.Collections;
using Game.Actions;
using Game.Actions.Awards;
using Game.Dialogs;
using Game.Slots.Runtime;

namespace Game.Features.Kit;

/// <summary>
/// What follows a reward that the server has paid: flights, and the dialogs of what else it has brought.
/// </summary>
public static class Rewards
{
    const int Gems = 10, Coins = 15;

    public static bool IsCoins(AwardNode award) => CoinAwards.Has(award.Type);

    /// <summary>Several awards as one of the first one's kind.</summary>
    public static AwardNode Sum(IEnumerable<AwardNode> awards)
    {
        var first = awards.First();
        var sum = AwardNodeManager.CreateAwardNodeByDict(new Dict
        {
            ["Type"] = first.Type, ["Count"] = 1, ["ExtraData"] = first.ExtraData,
        })!;
        // Set now, since a node may have turned its packs into cards.
        sum.Count = awards.Sum(static award => award.Count * award.mCountMultiplier);
        return sum;
    }

    /// <summary>Goods that nobody can tell apart stand together, such as gold packs of several worths.</summary>
    public static IEnumerable<AwardNode> Gathered(IEnumerable<AwardNode> awards) =>
        awards.GroupBy(static award => (award.InWords(), award.Picture)).SelectMany(static alike =>
            IsCoins(alike.First()) || alike.All(award => award.Type == alike.First().Type)
                ? alike.AsEnumerable()
                : [Sum(alike)]);

    /// <summary>Lets the gems and coins among the awards fly to the balances. False when there are none.</summary>
    /// <param name="from">
    /// When its window was left before the answer came, nothing flies, but the balances have them.
    /// </param>
    public static bool Fly(Node? from, IReadOnlyList<AwardNode> awards, int coins = Coins)
    {
        var (hasGems, hasCoins) = (awards.Any(static award => award.Type == "Gems"), awards.Any(IsCoins));
        if (hasGems)
        {
            UserProfile.Instance.JustSendMessageGems();
            if (from.Exists()) Stage.Current.Bus.Send(AddAmount.CollectBonus, from, PathType.GemPosition, Gems);
        }
        if (hasCoins)
        {
            UserProfile.Instance.JustSendMessage();
            if (from.Exists()) Stage.Current.Bus.Send(AddAmount.CollectBonus, from, PathType.Position, coins);
        }
        return hasGems || hasCoins;
    }

    /// <summary>Makes events of a reply's "reward" entries and runs them at an enter point.</summary>
    /// <param name="point">Empty leaves them waiting for their own.</param>
    /// <param name="ended">Called when all of them have ended.</param>
    public static void HandOver(Dict? reply, string point = "", Action? ended = null)
    {
        var queue = point == "" ? null
            : new WebRequestQMEvent(_ => ended?.Invoke()).SetTringgerPoint(point);
        EventManager.Instance.OnRespondRewardInfo(reply, false, queue);
        if (queue == null) ended?.Invoke();
    }

    /// <summary>The same when the event's window has shown what was won.</summary>
    public static void HandOverAfter<T>(double seconds, Dict? reply, string point, Action? ended = null)
        where T : UIDialog =>
        Later.After(seconds, () => BetweenSpins.RunOver<T>(() => HandOver(reply, point, ended)));

    /// <summary>For a routine: runs an enter point and waits until its dialogs have closed.</summary>
    public static IEnumerator RunPoint(string point)
    {
        var ended = false;
        EventManager.Instance.DoEvent(point, false, null, _ => ended = true);
        yield return Wait.Until(() => ended);
    }
}
