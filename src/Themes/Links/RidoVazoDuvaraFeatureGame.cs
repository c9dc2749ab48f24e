/*
 * Runs the respins with their sounds and chooses how they open. If the wheel has set
 * IsBonusRespin, ShowTriggerDialog fades straight to the grid; otherwise the usual dialog comes
 * first.
 */
namespace Themes.Links;

public sealed class RidoVazoDuvaraFeatureGame : LockIndepRepinFeatureGame
{
    /// <summary>The wheel has announced them: they begin without a dialog of their own.</summary>
    public bool IsBonusRespin { get; set; }

    public override void ShowTriggerDialog(GameCallback callback)
    {
        firstRespinDelay = IsBonusRespin ? 2 : 1;
        if (IsBonusRespin) FadeToGrid(callback);
        else base.ShowTriggerDialog(callback);
        // The flag counts for one opening only. Left set, it would take the dialog from the next
        // respins as well.
        IsBonusRespin = false;
    }

    protected override void OnTriggerDialog(Component dialog) => Sounds.PlayEffect("RespinIn");

    public override void OnSpinStartStartAction() => Sounds.PlayEffect("LinkReelSpin");

    public override void PlaySymbolAnimationStartAction() => Sounds.PlayEffect("fireFly");

    public override void ShowRespinEndStartAction() => Sounds.StopAllMusic();

    public override void PlayAnimationFlyAction()
    {
        Sounds.PlayEffect("fireFlyEnd");
        jiesuanAnimator?.Trigger("hit");
    }
}
