/*
 * Shows the dollars spent as a bar with four milestones, and hooks the challenge into the action,
 * condition and purchase tables when the module loads. Started first marks the milestones that
 * were reached earlier; after a purchase it then runs the total from its old to its new value
 * through Show. Each Show sends the total on the bus, where the milestones listen and react as the
 * bar passes them. When the bar has arrived, the settlement event is started to pay the prizes.
 */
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

    /// <summary>With the dollars at which the moving bar stands.</summary>
    public const string OnSliderUpdateMsg = "OnSliderUpdateMsg";

    /// <summary>Where on the bar the milestones stand.</summary>
    static readonly float[] mProgressList = [0.155f, 0.42f, 0.705f, 1];

    [Child("ContentPanel/Milestones")] PurchaseChallengeItemUI[] mPurchaseChallenges = [];
    [Child("ContentPanel/SliderPanel")] Slider mSlider = null!;

    /// <summary>It follows a purchase, whose dollars fill the bar before the player's eyes.</summary>
    bool IsPurchase;

    static ActivityRecordNode Record => ActivityRecordManager.Instance.GetRecordNodeByKeyAndCreateNew(Key);

    /// <summary>
    /// A record without a completeList counts as zero completed milestones, so the challenge is
    /// open.
    /// </summary>
    static bool IsOpen => (Record.GetListValueFromExtraData("completeList")?.Count ?? 0) < mProgressList.Length;

    static List<float> Targets =>
        [.. (QMConfig.Instant.GetListValue(Key, "TargetList") ?? [])
            .Select(static t => (float)Utilities.CastValueDouble(t))];

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Dialog("OpenPurchaseChallengeMainDialog", nameof(PurchaseChallengeMainDialog),
            static () => NormalFeatureManager.Instance.GetkGameMainBundleName(Key), atOnce: true);
        ActionTable.Dialog("OpenPurchaseChallengeSettlementDialog", nameof(PurchaseChallengeSettlementDialog),
            static () => NormalFeatureManager.Instance.GetSettlementBundleName(Key), atOnce: true);
        ConditionTable.Test("PurchaseChallengeSwitch", static () => IsOpen);
        PurchaseSteps.Last.Add(6, "purchase challenge", static purchased =>
        {
            if (!NormalFeatureManager.Instance.CheckNormalFeatureExist(Key)) return;
            // With the challenge complete and no settlement waiting there is nothing to show and
            // the step ends at once; otherwise onEnd is handed to the dialog's opening.
            purchased.AddBooked(-1, static step =>
            {
                // The purchase that finishes the challenge has its prize to show too.
                if (!IsOpen && EventManager.Instance.GetServerEvent(Settlement).Count == 0) step.onEnd();
                else DialogManager.OpenAtOnce<PurchaseChallengeMainDialog>(null,
                    static dialog => dialog.IsPurchase = true, step.onEnd);
            });
            // For a player who closes it before the bar has arrived.
            purchased.Add(-1, static step => EventManager.Instance.DoEvent(Settlement, false, null, _ => step.onEnd()));
        });
    }

    public override void InitUI()
    {
        base.InitUI();
        // Zip stops at the shorter list, so a milestone without a target is never initialised and
        // can't be reached.
        foreach (var (milestone, target) in mPurchaseChallenges.Zip(Targets)) milestone.Init(target);
    }

    protected override void Started()
    {
        base.Started();
        var total = DictionaryUtil.GetFloatByKey(Record.ExtraData, "totalPurchase");
        // The record's total already includes the latest purchase. With a total of 25 and a price
        // of 10, the bar starts at 15 and runs to 25.
        var before = IsPurchase ? total - DictionaryUtil.GetFloatByKey(Record.ExtraData, "price") : total;
        // This must come before Show, which sends the total to the milestones: those not yet
        // marked would take it as news and play their sound for a chest reached long ago.
        foreach (var milestone in mPurchaseChallenges) milestone.Reach(before, "done");
        Show(before);
        if (!IsPurchase) return;
        Tween.Run(before, total, 1.2f, Show, ActionCurve.EaseInOutQuad, delay: 0.5f, owner: this)
            .Then(() => this.After(1, static () => EventManager.Instance.DoEvent(Settlement)));
    }

    void Show(float total)
    {
        var targets = Targets;
        if (targets.Count == 0) return;
        var last = Math.Min(targets.Count, mProgressList.Length) - 1;
        // The index of the first milestone not yet reached, held at the last one when all are.
        // With targets 5, 20, 50 and 100, a total of 30 has passed two, so next is 2.
        var next = Math.Min(last, targets.Count(target => target <= total));
        var (from, start) = next == 0 ? (0, 0) : (targets[next - 1], mProgressList[next - 1]);
        // Interpolates between the two neighbouring milestones, which aren't evenly spaced. In
        // that example the bar stands a third of the way from 0.42 to 0.705, at 0.515. Past the
        // last target the interpolation overshoots, and Min holds it at 1.
        mSlider.Value = Math.Min(1, float.Lerp(start, mProgressList[next], (total - from) / (targets[next] - from)));
        mSlider.Node.Switch("FillArea", mSlider.Value > 0);
        mSlider.Node.Write("Text", FormattableString.Invariant($"${(int)total}/${targets[last]}"));
        // Cents are dropped from the total before subtracting, so 30.99 towards 50 still asks for
        // 20 more.
        Node.Write("ContentPanel/Text", total >= targets[last] ? "All four prizes are yours!"
            : FormattableString.Invariant(
                $"Every purchase fills the bar: ${targets[next] - (int)total} more opens the next chest."));
        Stage.Bus.Send(OnSliderUpdateMsg, total);
    }
}
