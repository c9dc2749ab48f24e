/*
 * Takes the wheel bonus from announcement to payout: the cover goes up for the win animation, the
 * pot is written on entering, and the end of the wheel leads to the cash dialog, whose closing
 * calls OnGameEnd.
 */
namespace Themes.Locks.VovoduvUvedoda;

/// <summary>Puts the pot on a wheel of multipliers.</summary>
public sealed class VovoduvUvedodaBonusGame : WheelBonusGame
{
    /// <summary>Covers the reels while the wheel is announced.</summary>
    public Node? mLockUp;

    [Child("Pot/Text")] Label mBonusText = null!;

    string Pot => VovoduvUvedodaCauldron.Write(((VovoduvUvedodaBonusAward)bonusAward).bs);

    public override void PlayWinBonusGameAnimation(GameCallback? callBack)
    {
        Fade.Show(mLockUp);
        Sounds.PlayBonusTriggerEffect();
        // The cover starts to fade before the caller's own callback, which may be null, goes on.
        base.PlayWinBonusGameAnimation(() =>
        {
            Fade.Out(mLockUp);
            callBack?.Invoke();
        });
    }

    public override void OnEnterGame()
    {
        mBonusText.Text = Pot;
        base.OnEnterGame();
    }

    public override void ChangeText(Label text, double v) => text.Text = $"×{v}";

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        // Leaves the win animation and sound 1.2 seconds before the dialog opens.
        this.After(1.2, ShowBonusCashDialog);
    }

    public override void ShowBonusCashDialog() =>
        MachineDialogs.Open(machineController, nameof(BonusCashDialog), this, dialog =>
        {
            MonoFun.FindTextAndSetText(dialog.Node, "Animation/ContentPanel/Line", $"{Pot} × {bonusAward.vs}");
            CountUp(dialog);
        }, OnGameEnd);

    public override void OnGameEnd()
    {
        (machineController.reelsAnimation as VovoduvUvedodaReelsAnimation)?.ShowMeter();
        // Reached even if the reels animation is of another type, when the meter step is skipped.
        base.OnGameEnd();
    }
}
