using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Actions.Conditions;
using Game.Features.Kit;
using Game.Shop;

namespace Game.Stamps;

/// <summary>The player's card of stamps and what its wheel is worth, as the buff "NewStampIt" has them.</summary>
public static class StampCard
{
    public const int Diamond = 1;

    public static PlainEvent Feature => new("NewStampIt");

    public static Dict? Data => Feature.Buff?.ExtraData;
    public static List<int> Stamps => List("stampItList");

    /// <summary>Stamps from this one on came with the last purchase.</summary>
    public static int LastIndex => Number("lastIndex");

    public static bool IsReceivedStampIt() => Stamps.Count > 3;
    public static bool IsExtraStampList() => List("extraStampList").Count > 0;

    /// <summary>The last purchase has brought stamps that haven't been shown.</summary>
    public static bool IsGetStampIt() => Stamps.Count > LastIndex && Singleton<Shown>.getInstance().Last != Now;

    internal static void NoteShown() => Singleton<Shown>.getInstance().Last = Now;

    static (int Card, int Stamps) Now => (Number("card"), Stamps.Count);

    public static int Number(string key) => DictionaryUtil.GetIntByKey(Data, key);

    public static List<int> List(string key) =>
        Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(Data, key) ?? []);

    /// <summary>A diamond wedge's prize, or what a golden one multiplies.</summary>
    /// <param name="last">As it was before the newest stamps.</param>
    public static long Prize(bool diamond, bool last = false) => Data is not { } card ? 0 : PackageAmounts.StampPrize(
        QMConfig.Instant.GetDictionaryValue("StampIt", "StampItInfo"), diamond, PaymentManager.GetInstance.Store_0_99,
        DictionaryUtil.GetLongByKey(card,
            diamond ? last ? "lastDiamondCoins" : "diamondCoins" : last ? "lastGoldCoins" : "goldCoins"));

    [ModuleInitializer]
    internal static void Register()
    {
        Feature.AddOpener("OpenNewStampItActivityDialog", "NewStampItActivityDialog", "Activity");
        ActionTable.Dialog("OpenStampitTimesDialog", "StampitSaleDialog",
            static () => ActivityDataManager.Instance.GetDialogBundle("StampitTimes"));
        ActionTable.Dialog("OpenStampitBrixaDialog", "StampitBrixaDialog",
            static () => ActivityDataManager.Instance.GetDialogBundle("StampitBrixa"));
        ConditionTable.Switch("StampIt", IsReceivedStampIt);
        PurchaseSteps.Unlocked.Add(7, "stamp card", StampItDialog.OpenStamp);
        ShopDialog.Opened.Add(20, "stamp card", static shop =>
        {
            if (Data != null) shop.AddButton(nameof(StampItPanel));
        });
        // Below the card's level, packages promise no stamps.
        PaymentManager.onGetSku.Add(11, "stamps without a card", static sku =>
        {
            if (Feature.Config != null && Data == null) sku.reward.RemoveAll(IsStamp);
        });
    }

    internal static bool IsStamp(object? award) =>
        DictionaryUtil.GetDictStringByKey(award as Dict, "Type") is "GoldenStamp" or "DiamondStamp";

    sealed class Shown
    {
        public (int Card, int Stamps) Last;
    }
}
