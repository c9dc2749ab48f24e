using System.Runtime.CompilerServices;

namespace Server.Events.WinPromotions;

/// <summary>Each purchase is a draw: it may win a share of its coins again, with a booster.</summary>
public sealed class SuperWinnerEvent() : Feature("SuperWinner")
{
    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new SuperWinnerEvent());
        // It only chooses the dialog's medal.
        Awards.Add("rewardType", static (_, _, _) => { });
    }

    public override void OnPurchase(Call call, Product product)
    {
        var bought = Purchases.BookedCoins(call);
        if (bought == 0 || product.CoinType == "Booster" || !ShopPromotions.IsOn(call, Key)) return;
        var draw = Rewards.Draw(call, DictionaryUtil.GetListValue(call.World.Content.Events[Key].Rules, "draws")!);
        var reward = DictionaryUtil.GetListValue(draw, "Reward");
        var record = new Dict { ["winAward"] = reward != null };
        call.Reply["superwinner"] = record;
        if (reward == null) return;

        // It is kept for the next start, should this one end first; now it travels in the record alone.
        var id = $"{Key}{call.NextNumber()}";
        Rewards.Offer(call, id, "OpenSuperWinnerSuccessDialog", "EnterApp",
            [Awards.Of("Coins", Math.Round(bought * DictionaryUtil.GetDoubleByKey(draw, "Share"))), .. reward]);
        ServerEvents.Untell(call, id);
        record["reward"] = Json.Write(new Dict(ServerEvents.Find(call, id)!) { ["TriggerPoint"] = "AtOnce" });
    }
}
