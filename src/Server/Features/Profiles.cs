using System.Runtime.CompilerServices;
using Server.Economy;
using Server.Requests;

namespace Server.Features;

/// <summary>
/// The player's name and head, and the avatars and frames that he owns. They are won as awards that name them.
/// </summary>
public sealed class Profiles() : Feature("UserAvatar")
{
    private const int LongestName = 20;

    private static readonly Wardrobe Avatars = new("avatar", "HeadPortrait", "avatarList");
    private static readonly Wardrobe Frames = new("avatarFrame", "AvatarFrameList", "avatarFrameList");

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new Profiles(), order: 100);
        Awards.Add("Avatar", static (call, _, award) => Win(call, Avatars, award));
        Awards.Add("AvatarFrame", static (call, _, award) => Win(call, Frames, award));
        GemSpending.Add("Avatar", static call => Sell(call, Avatars));
        GemSpending.Add("AvatarFrame", static call => Sell(call, Frames));
    }

    /// <summary>After the events: the props of those that "PropItems" names are the scores of their sections.</summary>
    public override void OnSignup(Call call)
    {
        Send(call);
        var items = new Dict();
        foreach (var (key, name) in DictionaryUtil.GetDictionaryValue(call.World.Content.Section("PersonalDetail"),
            "PropItems") ?? [])
            if (DictionaryUtil.GetObject(call.Reply, key, "score") is { } score)
                items[key] = new Dict { ["Name"] = name, ["Count"] = score, ["PropName"] = name };
        call.Reply["activityItem"] = Json.Write(items);
    }

    /// <summary>Takes a new name, and a head of what is free or his. What can't be taken stays as it was.</summary>
    internal static void Update(Call call)
    {
        var name = string.Concat(call.Text("nickname").Where(static c => !char.IsControl(c))).Trim();
        if (name.Length is > 0 and <= LongestName) call.Player.Record["name"] = name;
        foreach (var wardrobe in new[] { Avatars, Frames })
            if (MayWear(call, wardrobe, call.Text(wardrobe.Worn)))
                call.Player.Record[wardrobe.Worn] = call.Text(wardrobe.Worn);
    }

    private static bool MayWear(Call call, Wardrobe wardrobe, string name) =>
        wardrobe == Avatars && name == "Facebook" || Owned(call, wardrobe).Contains(name)
        || Find(call, wardrobe, name) is { } entry && DictionaryUtil.GetIntByKey(entry, "Price") == 0;

    /// <summary>At the catalogue's price; what he owns already costs nothing.</summary>
    private static long Sell(Call call, Wardrobe wardrobe)
    {
        var award = DictionaryUtil.GetListValue(call.Body, "reward")?.FirstOrDefault() as Dict ?? [];
        var name = DictionaryUtil.GetStringValue(award, "", "ExtraData", "Name");
        if (Find(call, wardrobe, name) is not { } entry || DictionaryUtil.GetLongByKey(entry, "LimitTime") > call.Now)
            throw new Refusal("Not for sale");
        var price = Owned(call, wardrobe).Contains(name) ? 0 : DictionaryUtil.GetLongByKey(entry, "Price");
        Give(call, wardrobe, award);
        return price;
    }

    /// <summary>A letter offers to wear it, until he has looked at it there.</summary>
    private static void Win(Call call, Wardrobe wardrobe, Dict award)
    {
        if (!Give(call, wardrobe, award)) return;
        var letter = DictionaryUtil.GetDictionaryValue(call.World.Content.Rules("greetings"), "Won", wardrobe.Worn)!
            .Copy();
        DictionaryUtil.GetDictionaryValue(letter, "ButtonAction")!["Para"] =
            new Dict { ["Reward"] = new List<object?> { award.Copy() } };
        ServerEvents.Add(call, "won-" + DictionaryUtil.GetStringValue(award, "", "ExtraData", "Name"),
            new Dict { ["Result"] = "Empty", ["TriggerPoint"] = "AtOnce", ["Para"] = letter });
    }

    /// <returns>Whether it is new to him.</returns>
    private static bool Give(Call call, Wardrobe wardrobe, Dict award)
    {
        var name = DictionaryUtil.GetStringValue(award, "", "ExtraData", "Name");
        var owned = Owned(call, wardrobe);
        var isNew = Find(call, wardrobe, name) != null && !owned.Contains(name);
        if (isNew) call.Player.Part("heads")[wardrobe.Owned] = new List<object?>(owned) { name };
        Send(call);
        return isNew;
    }

    private static void Send(Call call) => call.Reply["UserAvatar"] = Json.Write(call.Player.Part("heads"));

    private static List<object?> Owned(Call call, Wardrobe wardrobe) =>
        DictionaryUtil.GetListValue(call.Player.Part("heads"), wardrobe.Owned) ?? [];

    private static Dict? Find(Call call, Wardrobe wardrobe, string name) =>
        DictionaryUtil.GetListValue(call.World.Content.Section("PersonalDetail"), wardrobe.Catalogue)?.OfType<Dict>()
            .FirstOrDefault(entry => DictionaryUtil.GetDictStringByKey(entry, "Name") == name);

    /// <summary>Its keys: in the player's record, in the configuration, and among what he owns.</summary>
    private sealed record Wardrobe(string Worn, string Catalogue, string Owned);
}
