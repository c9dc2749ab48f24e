using System.Runtime.CompilerServices;

namespace Server.Bonuses;

/// <summary>
/// The gifts for linking an account, for an address and for a rating. They come once, but at any level, so the rules
/// count them in hourly bonuses and each sign-up turns them into the coins that the game shows.
/// </summary>
public sealed class OnceGifts() : Feature("onceGifts")
{
    [ModuleInitializer]
    internal static void Register() => FeatureTable.Add(new OnceGifts());

    public override void OnSignup(Call call)
    {
        foreach (var (name, bonuses) in call.World.Content.Rules("once"))
            call.SetGroup(name, Awards.Coins(call, [Awards.Of("HCoins", Utilities.CastValueDouble(bonuses))]));
    }
}
