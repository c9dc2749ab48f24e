namespace Themes.Links;

/// <summary>Its total is all that the respins have paid: their cash shots and the last collection.</summary>
public sealed class RiruzuzizOradFeatureGame : LockIndepRepinFeatureGame
{
    public RiruzuzizOradFeatureGame() => (music, firstRespinDelay) = (featureGameBG_Key, 2);

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect("respinStart");

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    protected override void AddRespinSteps() => awardInfo.v += State.onceSpinWinCoins;

    protected override void AddSettlement()
    {
        Stage.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, false, 0);
        ((RiruzuzizOradReelsAnimation)Reels).AddCollection(animationAction);
    }

    public override void ShowRespinEndAfterAction()
    {
        // The total's panel never came.
        jiesuanAnimator = null;
        base.ShowRespinEndAfterAction();
    }
}
