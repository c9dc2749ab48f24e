namespace Themes.Links;

/// <summary>
/// Of the small machine: wilds come one by one, and each win goes to the total of the respins, whose last dialog
/// counts it.
/// </summary>
public sealed class RuraZadavaReelsAnimation : ReelsAnimation
{
    public DiziRedaduFeature? diziRedaduFeature;

    public override void PlayNormalAwardAnimation()
    {
        base.PlayNormalAwardAnimation();
        if (State.hasWincoins) diziRedaduFeature?.AddCoinsByFeature((long)State.onceSpinWinCoins);
    }

    public override void PlayChangeWinTextAnimation() { }

    public override void PlayPostRunBeforeAnimation()
    {
        var data = (RuraZadavaFeatureMachineData)machineController.machineData;
        if (data.featureType != RuraZadavaFeatureMachineData.StrewnWilds) return;
        postRunAnimationAction.Step(0.5f, data.awardProcess.AddProcess);
        foreach (var cell in data.newWild)
            postRunAnimationAction.Step(1, () =>
            {
                AudioEntity.Instance.PlayEffect("wild");
                machineController.ChangeSingleSymbols(cell);
            });
    }
}
