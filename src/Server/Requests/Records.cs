using System.Runtime.CompilerServices;

namespace Server.Requests;

/// <summary>The small requests that keep or hand out a player's records.</summary>
internal static class Records
{
    /// <summary>
    /// Choices that are kept for the next sign-up: "Name" and "Type" of the request, and the group value they become.
    /// </summary>
    private static readonly Dictionary<(string Type, string Name), string> Choices = new()
    {
        [("Coupon", "ShopCouponID")] = "ShopCouponID",
        [("Coupon", "PigCouponID")] = "PigCouponID",
        [("Coupon", "GemsCouponID")] = "GemsCouponID",
        [("PriceCut", "ShopPriceCut")] = "ShopPriceCutID",
    };

    /// <summary>What features add to the reply when a machine is entered.</summary>
    public static readonly List<Action<Call>> Entering = [];

    /// <summary>Answers of "getConfig" that are worked out for the player, by the name asked for.</summary>
    public static readonly Dictionary<string, Action<Call>> Configs = [];

    [ModuleInitializer]
    internal static void Register()
    {
        Routes.Add("updateExtraData", call => DictionaryUtil.MergeDictionary(
            call.Player.Part("extra"), DictionaryUtil.GetDictionaryValue(call.Body, "extraData")));
        Routes.Add("updateUserTag", call => call.Player.State["campaign"] = call.Text("campaign"));
        Routes.Add("updateUserRecord", UpdateRecord);
        Routes.Add("getConfig", GetConfig);
        Routes.Add("updateStatus", call => Feature(call.Text("type")).OnStatus(call));
        Routes.Add("enterMachine", EnterMachine);
    }

    private static void UpdateRecord(Call call)
    {
        if (call.Text("Type") == "updateUserInfo") Profiles.Update(call);
        else if (Choices.TryGetValue((call.Text("Type"), call.Text("Name")), out var key))
            call.SetGroup(key, call.Text("Value"));
    }

    private static void GetConfig(Call call)
    {
        var feature = call.Text("feature");
        Configs.GetValueOrDefault(feature)?.Invoke(call);
        if (TimeMark.Resolve(call.World.Content.Section(feature), call.Now, call.World.Calendar.RoundOf(feature,
            call.Now)) is Dict { Count: > 0 } section)
            call.Reply[feature] = section;
    }

    private static void EnterMachine(Call call) => Entering.ForEach(tell => tell(call));

    private static Feature Feature(string key) => FeatureTable.Find(key) ?? throw new Refusal("Unknown feature");
}
