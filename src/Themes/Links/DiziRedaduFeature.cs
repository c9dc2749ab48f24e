using Engine.Animation;

namespace Themes.Links;

/// <summary>After the prizes, each doll with a feature hands play to the small machine and gets it back.</summary>
public sealed class DiziRedaduFeature : LockIndepRepinFeatureGame
{
    /// <summary>A child for each feature: it plays "win" while that runs.</summary>
    public Node? featureList;

    long _featureCoins;

    public DiziRedaduFeature() => (music, relayOutDelay) = ("respin_background", 2.14f);

    /// <summary>The small machine has won.</summary>
    public void AddCoinsByFeature(long coins)
    {
        _featureCoins += coins;
        State.displayWinCoins += coins;
        winText?.Add(coins, 0.5f);
    }

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect(respinIn_Key);

    protected override void OnGridEntered() => _featureCoins = 0;

    protected override void OnCounterShown() => Sounds.PlayEffect(respinLeft_Key);

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    public override void OnAnimationEndStartAction() => awardInfo.v += _featureCoins;

    protected override void AddOtherPrizes()
    {
        foreach (var line in Reels.awardLines.Where(line => line.awardType == AwardPayLine.AwardType.Custom))
        {
            var (doll, feature) = (Over(line.awardElement[0]), (int)line.v);
            var sign = featureList?.Children[feature - RuraZadavaFeatureMachineData.WildMiddle].Get<Animator>();
            animationAction.Step(2, () =>
            {
                Sounds.PlayEffect("trigger");
                sign?.Trigger("win");
                LockIndepRepinReelAnimation.AnimatorOf(doll)?.Trigger("LinkBonusAndFreespin");
            });
            animationAction.StepUntil(done => HandOver(feature, done));
            animationAction.Step(1.5f, () =>
            {
                sign?.Trigger("rest");
                LockIndepRepinReelAnimation.AnimatorOf(doll)?.Trigger("Normal");
                doll.Node.GetOrAdd<Group>().Colour = paidColour;
            });
        }
    }

    void HandOver(int feature, Action back)
    {
        var group = machineController.machineGroupController!;
        var small = (DiziRedaduMachineController)group.machineControllers[RuraZadavaMachineData.FeatureMachine];
        group.SetCurrentMachine(small, () =>
        {
            // First: where automatic spins end and nothing is owed, all that is booked shows at once.
            small.Data.SetState(feature);
            // The player may end the automatic spins meanwhile.
            small.machineGameState.autoRun = State.autoRun;
        }, () =>
        {
            State.autoRun = small.machineGameState.autoRun;
            back();
        });
    }
}
