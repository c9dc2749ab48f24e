using System.Runtime.CompilerServices;
using Engine.Animation;
using Game.Actions.Activities;
using Game.Actions.Conditions;

namespace Events.CoinBoosterDeals;

/// <summary>
/// The chain of deals as the configuration and the player's record have it, and what becomes of a paid one.
/// </summary>
public static class CoinBoosterDealsManager
{
    public const string Key = "CoinBoosterDeals", KeyFlyMag = "KeyFlyMag";

    static ActivityRecordNode Record => ActivityRecordManager.Instance.GetRecordNodeByKeyAndCreateNew(Key);

    public static List<Dict> Items => [.. List("ItemList").OfType<Dict>()];

    /// <summary>How many deals have been taken.</summary>
    public static int Round => Math.Clamp(Record.GetIntValueFromExtraDataByKey("mCoinBoosterRound"), 0, Items.Count);

    public static float MaxUpToMultiplier => Items.Select(static (_, deal) => UpTo(deal)).Append(0).Max();

    public static List<object?> List(string name) => QMConfig.Instant.GetListValue(Key, "Para", name) ?? [];

    /// <summary>The largest bonus that a deal can have.</summary>
    public static float UpTo(int deal) => (List("CoinsData").ElementAtOrDefault(deal) as List<object?> ?? [])
        .Select(static entry => DictionaryUtil.GetFloatByKey(entry as Dict, "Value")).Append(0).Max();

    /// <summary>What the server has drawn for a deal.</summary>
    internal static Dict? Drawn(int deal) =>
        Record.GetListValueFromExtraData("deals")?.ElementAtOrDefault(deal) as Dict;

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.SignedUp.Add(59, "coin booster deals",
            static _ => EventManager.Instance.CreateQMEventByConfigName(Key));
        ConditionTable.Switch("CoinBoosterDealsEnable", static () => Round < Items.Count);
        DealTable.Add(3, "coin booster deal", static d => d.Sku.CoinType == Key
            && ShopManager.SkuOf(Items.ElementAtOrDefault(Round)) == d.Sku.name, Bought);
        PurchaseSteps.Last.Add(4, "coin booster deals", static purchased =>
        {
            if (purchased.Sku.CoinType == Key) purchased.AddBooked(-1, static step => MoveOn(step.onEnd));
        });
    }

    static void Bought(Deal deal)
    {
        var (round, plain, drawn) = (Round, deal.Sku.defaultCoins, Drawn(Round));
        var coins = PackageAmounts.Raised(plain, DictionaryUtil.GetFloatByKey(drawn, "coinsMultiplier"));
        deal.As(Key, plain).Named();
        deal.Sku.reward.AddRange(DictionaryUtil.GetListValue(drawn, "reward") ?? []);
        deal.Credit(coins);
        DialogManager.OpenAtOnce<CoinBoosterSelectDialog>(null,
            dialog => dialog.InitDialog(round, plain, IsFree: false), () => deal.Show(coins));
    }

    /// <summary>A deal has been shown: the next one opens, and after the last the big award comes.</summary>
    internal static void MoveOn(Action? done)
    {
        Stage.Current.Bus.Send(KeyFlyMag);
        Later.After(Round < Items.Count ? 0 : 1.5,
            () => EventManager.Instance.DoEvent("GetCoinBoosterAwards", false, null, _ =>
            {
                if (Round >= Items.Count) DialogManager.Close<CoinBoosterDealsDialog>();
                done?.Invoke();
            }));
    }
}
