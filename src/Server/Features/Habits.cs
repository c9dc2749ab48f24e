using System.Runtime.CompilerServices;

namespace Server.Features;

/// <summary>
/// Counts for the client's conditions: purchases and days in a row in this version of the game, and when the spins
/// since the last purchase begin anew.
/// </summary>
public sealed class Habits() : Feature("habits")
{
    private const string Purchases = "NowVersionBuyCount", Days = "NowVersionContinue";

    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new Habits());

    public override void OnSignup(Call call)
    {
        var state = call.Player.Part(Key);
        if (Equals(state.GetValueOrDefault("version"), call.Text("version"))) return;
        state["version"] = call.Text("version");
        call.SetGroup(Purchases, 0L);
        call.SetGroup(Days, 1L);
    }

    public override void OnNewDay(Call call) => call.SetGroup(Days,
        Math.Min(call.Group(Days) + 1, DictionaryUtil.GetLongByKey(call.Player.Record, "continuous")));

    public override void OnPurchase(Call call, Product product)
    {
        call.SetGroup(Purchases, call.Group(Purchases) + 1);
        call.Player.Part(Key)["bought"] = true;
    }

    public override void OnSpin(Call call, Spin spin)
    {
        if (!spin.IsPlayedOut && call.Player.Part(Key).Remove("bought")) call.Reply["resetSpinState"] = true;
    }
}
