using Game.Actions;
using Game.Shop;

namespace Game.Piggy;

/// <summary>Holds the challenge's progress while that event runs.</summary>
public sealed class PiggyChallengePanel : Component
{
    protected override void Created()
    {
        if (!PiggyEvents.Challenge.IsOn) return;
        var bundle = PiggyEvents.Challenge.Bundle("Main");
        MonoFun.InstantiateBundleByPath(bundle + "/PiggyChallengePanel", bundle, Node);
    }

    /// <summary>After a break come the rewards of the targets that it has reached.</summary>
    public static void OpenPiggyBank(Purchased purchased)
    {
        if (purchased.Sku.CoinType != nameof(SkuType.Piggy) || !PiggyEvents.Challenge.IsOn) return;
        purchased.Add(90, static step => Later.After(0.5, step.onEnd));
        purchased.AddPoint(-1, "AddPiggyChallengeReward");
    }
}
