/*
 * Connects the activity to the game at module load. A purchase runs OpenLuckyTimes, which may
 * queue the dialog that pays the coins again; the live channel brings other players' wins, which
 * go out on the stage's bus for a panel to show.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Actions.Activities;
using Game.Shop;
using Game.Slots.Panels;

namespace Game.Bonuses.Promotions;

/// <summary>
/// While the activity runs, every few purchases of coins pay twice; other players' lucky wins are told.
/// </summary>
public sealed class LuckyTimesData : KeepAliveHandler
{
    public const string Activity = "LuckyTimes";

    /// <summary>
    /// Only words for the dialogs: OpenLuckyTimes counts by "Times", so changing one setting
    /// doesn't move the other.
    /// </summary>
    public static string Ordinal => QMConfig.Instant.GetStringValue("3rd", Activity, "Content");

    [ModuleInitializer]
    internal static void Register()
    {
        GameHooks.Connecting.Add(4, "lucky times", static channel => channel.AddHandler(new LuckyTimesData()));
        PurchaseSteps.Unlocked.Add(2, "lucky times", OpenLuckyTimes);
        ActionTable.Dialog("OpenLuckyTimesDialog", static para => new(
            DictionaryUtil.GetBoolByKey(para, "isMain") ? "LuckyTimesDialog" : nameof(LuckyTimesWinDialog),
            ActivityDataManager.Instance.GetDialogBundle(Activity)));
    }

    static void OpenLuckyTimes(Purchased purchased)
    {
        if (!ActivityDataManager.Instance.GetCheckLevel(Activity)) return;
        var (count, times) = (GroupConfig.luckyPay, QMConfig.Instant.GetIntValue(1, Activity, "Times"));
        CloudReport.LogEvent(Activity, new() { ["Count"] = (long)count });
        // Packs, one-time offers and piggy banks qualify, unless they paid no coins or are extras.
        if (purchased.Sku is not ({ CoinSubType: "OneTimeOffer" or "Shop" } or { CoinType: "Piggy" })
            || purchased.Sku.Paid == 0 || purchased.Sku.IsExtra) return;
        // With times = 3 the counts 3 and 6 pass and 4 doesn't. The check for 0 avoids a division
        // by zero.
        if ((times == 0 ? count : count % times) != 0) return;
        // The step's onEnd goes along as the dialog's callback, so the purchase's sequence can go
        // on afterwards.
        purchased.Add(100, step =>
            BonusViews.Open<LuckyTimesWinDialog>(dialog => dialog.Show(purchased.Sku.Paid), step.onEnd));
    }

    public void OnConnected() { }

    public void OnDisconnected() { }

    public void OnMessageReceive(Dict data)
    {
        if (Json.ParseDict(DictionaryUtil.GetDictStringByKey(data, "lktInfo")) is not { } win) return;
        string Text(string key) => DictionaryUtil.GetDictStringByKey(win, key);
        // The player's own win is skipped, as the purchase already opens a dialog for it.
        if (Text("uid") == AccountManager.Instance.uid) return;
        Stage.Current.Bus.Send(ComShowLuckyWinPanel.ComShowLuckyWinMsg, new LuckyData(
            Text("uid"), DictionaryUtil.GetLongByKey(win, "coins"), Text("url"), Text("name"), Text("facebookUrl"),
                Text("avatarFrame")));
    }
}
