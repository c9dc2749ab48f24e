using System.Runtime.CompilerServices;
using Engine.Animation;
using Events.Sales;
using Game.Actions.Activities;
using Game.Actions.Conditions;

namespace Events.PurchaseChallenge;

/// <summary>
/// Four prizes along a bar that every dollar spent fills. After a purchase the bar moves, and what it has reached is
/// paid.
/// </summary>
public sealed class PurchaseChallengeMainDialog : SaleDialog
{
    public const string Key = "PurchaseChallenge", Settlement = "OnPurchaseChallengeSettlement";

    /// <summary>Where on the bar the milestones stand.</summary>
    static readonly float[] mProgressList = [0.155f, 0.42f, 0.705f, 1];

    [Child("ContentPanel/Milestones")] Animator[] milestones = [];
    [Child("ContentPanel/SliderPanel")] Slider mSlider = null!;

    int _passed;
    float _total;

    static ActivityRecordNode Record => ActivityRecordManager.Instance.GetRecordNodeByKeyAndCreateNew(Key);

    static bool IsOpen => (Record.GetListValueFromExtraData("completeList")?.Count ?? 0) < mProgressList.Length;

    static List<float> Targets =>
        [.. (QMConfig.Instant.GetListValue(Key, "TargetList") ?? [])
            .Select(static t => (float)Utilities.CastValueDouble(t))];

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Dialog("OpenPurchaseChallengeMainDialog", nameof(PurchaseChallengeMainDialog),
            static () => NormalFeatureManager.Instance.GetkGameMainBundleName(Key), atOnce: true);
        ActionTable.Dialog("OpenPurchaseChallengeSettlementDialog", "PurchaseChallengeSettlementDialog",
            static () => NormalFeatureManager.Instance.GetSettlementBundleName(Key), atOnce: true);
        ConditionTable.Test("PurchaseChallengeSwitch", static () => IsOpen);
        PurchaseSteps.Last.Add(6, "purchase challenge", static purchased =>
        {
            // The purchase that finishes the challenge has its prize to show too.
            if (!NormalFeatureManager.Instance.CheckNormalFeatureExist(Key)
                || !IsOpen && EventManager.Instance.GetServerEvent(Settlement).Count == 0)
                return;
            purchased.AddDialog(-1, new(nameof(PurchaseChallengeMainDialog), null,
                AtOnce: true) { Init = static d => ((PurchaseChallengeMainDialog)d).Advance() });
            // For a player who closes it before the bar has arrived.
            purchased.Add(-1, static step => EventManager.Instance.DoEvent(Settlement, false, null, _ => step.onEnd()));
        });
    }

    public override void InitUI()
    {
        base.InitUI();
        var (targets, smallest) = (Targets, PaymentManager.GetInstance.getSku("Shop_0_99")?.defaultCoins ?? 0);
        foreach (var (i, milestone) in milestones.Take(targets.Count).Index())
        {
            var reward = QMConfig.Instant.GetListValue(Key, "RewardList")?.ElementAtOrDefault(i) as List<object?>;
            var awards = AwardNodeManager.RewardObjectListToAwardNode(reward, sort: false);
            foreach (var coins in awards.Where(static award => award.Type == "Coins"))
                coins.Count = PackageAmounts.ChallengeCoins(smallest, targets[i],
                    DictionaryUtil.GetFloatByKey(coins.ExtraData, "Multipler"));
            foreach (var award in awards)
            {
                var line = Goods.AddMore(award, milestone.Node.Find("Awards")!, milestone.Node);
                if (award.Type == "Coins")
                    MonoFun.FindTextAndSetText(line, "Text", Utilities.AbbreviateNumberWithOneF(award.Count));
            }
            MonoFun.FindTextAndSetText(milestone.Node, "Target/Text", FormattableString.Invariant($"${targets[i]}"));
        }
        _total = DictionaryUtil.GetFloatByKey(Record.ExtraData, "totalPurchase");
    }

    protected override void Started()
    {
        base.Started();
        Show(_total);
    }

    void Advance()
    {
        var to = _total;
        _total -= DictionaryUtil.GetFloatByKey(Record.ExtraData, "price");
        Tween.Run(_total, to, 1.2f, Show, ActionCurve.EaseInOutQuad, delay: 0.5f, owner: this)
            .Then(() => this.After(1, static () => EventManager.Instance.DoEvent(Settlement)));
    }

    void Show(float total)
    {
        var targets = Targets;
        if (targets.Count == 0) return;
        var last = Math.Min(targets.Count, mProgressList.Length) - 1;
        var next = Math.Min(last, targets.Count(target => target <= total));
        var (from, start) = next == 0 ? (0, 0) : (targets[next - 1], mProgressList[next - 1]);
        mSlider.Value = Math.Min(1, float.Lerp(start, mProgressList[next], (total - from) / (targets[next] - from)));
        MonoFun.FindTextAndSetText(mSlider.Node, "Text",
            FormattableString.Invariant($"${(int)total}/${targets[last]}"));
        for (; _passed <= last && targets[_passed] <= total; _passed++)
        {
            milestones[_passed].Trigger("done");
            if (total > _total) AudioEntity.Instance.PlayEffect("BonusAdd");
        }
    }
}
