namespace Themes.Links;

/// <summary>Its total is all that the respins have paid: their cash shots and the last collection.</summary>
public sealed class RiruzuzizOradFeatureGame : LockIndepRepinFeatureGame
{
    public RiruzuzizOradFeatureGame() => (music, firstRespinDelay, respinPause) = (featureGameBG_Key, 2, 0.5f);

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect("respinStart");

    public override void OnSpinStartStartAction() => Sounds.PlayEffect(linkReelSpin_Key);

    protected override void AddRespinSteps() => awardInfo.v += State.onceSpinWinCoins;

    public override void ShowRespinEndStartAction() => Sounds.PlayEffect("respinEnd");

    public override void OnEnterGame()
    {
        this.After(0.5, () => Sounds.PlayEffect("enterRespin"));
        base.OnEnterGame();
    }

    /// <summary>The total begins with what the cash shots have brought, and the last collection adds to it.</summary>
    protected override void AddSettlement()
    {
        var reels = (RiruzuzizOradReelsAnimation)Reels;
        animationAction.Step(0, () =>
        {
            PlayAnimationLast();
            winText?.SetTo((long)awardInfo.v - reels.Standing, 0);
        });
        reels.AddCollection(animationAction, coins =>
        {
            PlayAnimationFlyAction();
            winText?.Add(coins, 0);
        });
    }
}
