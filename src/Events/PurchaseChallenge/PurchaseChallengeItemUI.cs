/*
 * Drives one milestone of the purchase challenge. Init gives it a dollar target and lists its
 * awards; after that the slider's totals and the settlement's indexes trigger its animation. Both
 * routes share the flag play: Reach succeeds once at most, and a collected milestone no longer
 * reacts to the bar.
 */
using Engine.Animation;

namespace Events.PurchaseChallenge;

/// <summary>One milestone: its chest stirs when the bar reaches it, and opens when its prize is collected.</summary>
public sealed class PurchaseChallengeItemUI : Component
{
    [Set] Animator? mAni;

    /// <summary>From 0.</summary>
    public int mIndex;

    /// <summary>
    /// Until Init sets a real target, this value keeps an ordinary total from reaching the
    /// milestone.
    /// </summary>
    float _target = float.MaxValue;
    bool play;

    protected override void Created()
    {
        mAni ??= Get<Animator>();
        Listen<float>(PurchaseChallengeMainDialog.OnSliderUpdateMsg, total =>
        {
            if (Reach(total, "play")) AudioEntity.Instance.PlayEffect("BonusAdd");
        });
        Listen<int>(PurchaseChallengeSettlementDialog.OnPurchaseChallengeMsg, index =>
        {
            if (index != mIndex) return;
            // Set here too, so that a slider message arriving after the collection can't start the
            // "play" state over the opened chest.
            play = true;
            mAni!.Trigger("done");
        });
    }

    internal void Init(float target)
    {
        _target = target;
        Node.Write("Target/Text", FormattableString.Invariant($"${target}"));
        var smallest = PaymentManager.GetInstance.getSku("Shop_0_99")?.defaultCoins ?? 0;
        var reward = QMConfig.Instant.GetListValue(PurchaseChallengeMainDialog.Key, "RewardList")
            ?.ElementAtOrDefault(mIndex) as List<object?>;
        foreach (var award in AwardNodeManager.RewardObjectListToAwardNode(reward, sort: false))
        {
            if (award.Type == "ABCoins") continue;
            // The coin count is worked out from the smallest shop pack, the target and the award's
            // own multiplier, replacing the count in the configuration.
            if (award.Type == "Coins")
                award.Count = PackageAmounts.ChallengeCoins(smallest, target,
                    DictionaryUtil.GetFloatByKey(award.ExtraData, "Multipler"));
            Goods.AddMore(award, Node.Find("Awards")!, Node);
        }
    }

    /// <returns>Whether these dollars are the first to reach it.</returns>
    internal bool Reach(float total, string state)
    {
        // With a target of 20, a total of 19.99 gives false, the first total of 20 or more gives
        // true, and later ones give false again.
        if (play || total < _target) return false;
        mAni!.Trigger(state);
        return play = true;
    }
}
