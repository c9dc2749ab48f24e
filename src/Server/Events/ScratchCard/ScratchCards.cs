using System.Runtime.CompilerServices;

namespace Server.Events.ScratchCard;

/// <summary>
/// One free card a day, and those that are bought. Clients draw them; each pays once, within its table.
/// </summary>
public sealed class ScratchCards() : Feature(Name)
{
    private const string Name = "ScratchBonus", Bought = "bought", Drawn = "drawn";

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new ScratchCards());
        Reasons.Set(Name, Collect);
        Purchases.SetAmount("Scratch", static (_, _) => 0);
    }

    protected internal override bool Invites(Call call) => !IsHad(call);

    public override void OnPurchase(Call call, Product product)
    {
        if (product.CoinType != "Scratch") return;
        call.Player.Part(Name)[Bought] = Unscratched(call) + 1;
        call.Player.Part(Name)[Drawn] = call.Number(Drawn);
        // An order of an earlier run: its card is gone from the screen.
        if (call.Number(Drawn) == 0) Scratch(call);
    }

    /// <summary>A card that was bought and never collected is drawn here.</summary>
    public override void OnSignup(Call call)
    {
        // Clients offer no free card while they have this.
        if (!IsHad(call)) ActivityRecords.Remove(call, Name);
        Scratch(call);
    }

    private static void Scratch(Call call)
    {
        for (var left = Unscratched(call); left > 0; left--)
        {
            // The player may have seen what it wins.
            var table = Table(call, "ScratchData_Pay");
            call.Player.Part(Name).Remove(Drawn, out var drawn);
            var coins = Coins(call, Value(table.Find(entry => Equals((long)Value(entry), drawn))
                ?? Rewards.Draw(call, table)));
            Rewards.Offer(call, Name + call.NextNumber(), "OpenDialog", SettledBuff.Due, [Awards.Of("Coins", coins)],
                new() { ["DialogName"] = "ScratchCardLeftDialog" });
            call.Player.Part(Name)[Bought] = left - 1;
        }
    }

    private static Amount Collect(Call call)
    {
        var (paid, today) = (Unscratched(call) > 0, TimeMark.DayStart(call.Now));
        var kept = call.Player.Part(Name);
        // The computer may have slept over it.
        var opened = Math.Clamp(call.Number("openedAt"), call.Now - TimeMark.Day, call.Now);
        var night = TimeMark.DayStart(opened);
        var ran = call.World.Calendar.RoundOf(Name, opened) != null;
        if (paid) kept[Bought] = Unscratched(call) - 1;
        else if (ran && night < today && DictionaryUtil.GetLongByKey(kept, "day") < night) kept["day"] = night;
        else if (!ran && call.World.Calendar.RoundOf(Name, call.Now) == null
            || IsHad(call)) return Amount.Nothing;
        else
        {
            kept["day"] = today;
            ActivityRecords.Set(call, Name, 1, today + TimeMark.Day, []);
        }
        var most = Coins(call, Table(call, paid ? "ScratchData_Pay" : "ScratchData").Max(Value));
        return new(Math.Clamp(call.Number("number"), 0, most));
    }

    private static bool IsHad(Call call) =>
        Days.IsHad(call, DictionaryUtil.GetLongValue(call.Player.State, 0L, Name, "day"));

    private static long Coins(Call call, float multiplier) =>
        call.World.Levels.Amount(call.Player.Level, "hcoin").Times(GiftFactors.LuckyGame)
            .Times(multiplier, 1 + call.World.Vip.Perk(call.Player.VipLevel, Name));

    private static long Unscratched(Call call) =>
        DictionaryUtil.GetLongValue(call.Player.State, 0L, Name, Bought);

    private static float Value(object? entry) => DictionaryUtil.GetFloatByKey(entry as Dict, "Value");

    private static List<object?> Table(Call call, string name) =>
        DictionaryUtil.GetListValue(call.World.Content.Events[Name].Running, Name, name)!;
}
