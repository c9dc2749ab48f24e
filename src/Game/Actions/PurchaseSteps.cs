using System.Collections;
using System.Runtime.CompilerServices;
using Game.Shop;

namespace Game.Actions;

/// <summary>A purchase whose result the player has seen, and the queue of what it brings.</summary>
public sealed record Purchased(Sku Sku, QMEventGroup Group)
{
    /// <summary>In seconds. What is missed then comes with the next sign-up.</summary>
    const double BookingPatience = 15;

    /// <summary>A purchase is still on its way to the server.</summary>
    public static bool IsUnbooked => BalanceOutbox.Instance.Holds(AddCoinType.buy);

    /// <summary>
    /// Adds a step to the queue. It has to end the event that it is given, on every way out; an error ends it too.
    /// </summary>
    public QMEvent Add(int priority, Action<QMEvent> step)
    {
        var added = SlotEventPoint.CreateTmpQmEvent(step);
        added.Priority = priority;
        Group.Add(added);
        return added;
    }

    /// <summary>
    /// Adds a step that needs the server's answer to the purchase. It is left out when that takes too long.
    /// </summary>
    public QMEvent AddBooked(int priority, Action<QMEvent> step)
    {
        return Add(priority, added => Stage.Current.Routines.Start(WhenBooked(added, new())));

        IEnumerator WhenBooked(QMEvent added, Sequel sequel)
        {
            var clock = Stage.Current.Clock;
            var end = clock.Real + BookingPatience;
            while (IsUnbooked && clock.Real <= end)
            {
                yield return null;
                // The player may take his time before he has it sent again.
                if (INotices.Current.ShowsNetworkError) end = clock.Real + BookingPatience;
            }
            if (IsUnbooked) added.onEnd();
            else sequel.GoOn(() => Safely.Call(() => step(added), "after a purchase", failed: added.onEnd));
        }
    }

    /// <summary>Adds what fires at an enter point once the answer to the purchase has come.</summary>
    public QMEvent AddPoint(int priority, string enterName) => AddBooked(priority, step =>
        EventManager.Instance.DoEvent(enterName, log: false, endCallBack: _ => step.onEnd()));

    /// <summary>Adds a dialog; the queue goes on when it has closed.</summary>
    public QMEvent AddDialog(int priority, DialogRequest request) => Add(priority, added =>
    {
        if (!IDialogOpener.Current.Open(request with { Action = added.qmAction })) added.onEnd();
    });
}

/// <summary>
/// What the player sees after a purchase, in two queues one after the other. Each feature adds its own step at its
/// place, and the step adds to the queue what the purchase has unlocked, or nothing.
/// </summary>
public static class PurchaseSteps
{
    /// <summary>
    /// First queue, shown by priority: 1 mission pass, 2 lucky times, 3 VIP level, 4 super winner, 5 double lucky
    /// wheel, 6 raffle card, 7 stamp card.
    /// </summary>
    public static readonly HookTable<Purchased> Unlocked = new("after a purchase");

    /// <summary>
    /// Second queue, the part that is shown by priority: 1 card packages, 2 bingo special, 3 coupon, 4 exclusive
    /// coupon, 5 price cut.
    /// </summary>
    public static readonly HookTable<Purchased> Cards = new("cards after a purchase");

    /// <summary>
    /// Second queue, behind that, shown as added: 4 coin booster deals, 5 store prizes and then the piggy challenge,
    /// 6 purchase challenge, 7 winner club and then new hats, 8 winner booster, 9 pick game, circle road and travel,
    /// 10 cocktail treat, 11 ultra bet.
    /// </summary>
    public static readonly HookTable<Purchased> Last = new("last after a purchase");

    [ModuleInitializer]
    internal static void Register()
    {
        Cards.Add(1, "card packages", static purchased => purchased.AddPoint(10000, "CheckNewCardPackage"));
        Last.Add(8, "winner booster", static purchased => purchased.AddPoint(-1, "AddWinnerBooster"));
        Last.Add(10, "cocktail treat", static purchased =>
        {
            if (purchased.Sku.CoinType != nameof(SkuType.CocktailTreat)) return;
            purchased.Add(-1, static step =>
            {
                if (Activities.ActivityDataManager.Instance.ActivityCheck(nameof(SkuType.CocktailTreat)))
                    QMActionManager.getInstance().getAction("OpenCocktailTreatActivityDialog")?.doAction();
                step.onEnd();
            });
        });
        Last.Add(11, "ultra bet", static purchased =>
        {
            if (PlayContext.Current.Machine == null) return;
            purchased.Add(-1, static step =>
            {
                SlotEventPoint.ShowUltraBetTip();
                step.onEnd();
            });
        });
    }
}
