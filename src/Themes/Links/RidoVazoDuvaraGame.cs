/*
 * Ends the wheel in one of two dialogs: cash if the award has a value, respins if not. The second
 * also tells RidoVazoDuvaraFeatureGame that its opening has been announced.
 */
namespace Themes.Links;

/// <summary>The wheel on the mesa: coins, or a meteor shower.</summary>
public sealed class RidoVazoDuvaraGame : WheelBonusGame
{
    public override void ChangeText(Label text, double v)
    {
        if (v > 0) base.ChangeText(text, v);
        else text.Text = "RESPINS";
    }

    public override void OnWheelEnd()
    {
        Sounds.PlayEffect(Win);
        PlayWheelAnimation("win");
        this.After(1.2, bonusAward.vs > 0 ? ShowBonusCashDialog : ShowBonusRespinDialog);
    }

    void ShowBonusRespinDialog() => MachineDialogs.Open(machineController, nameof(BonusRespinDialog), this,
        static dialog => MachineDialogs.CloseAfter(dialog, 2), () =>
        {
            (machineController.featureGame as RidoVazoDuvaraFeatureGame)?.IsBonusRespin = true;
            // The flag is set first, so that whatever the end of this game starts will find it.
            OnGameEnd();
        });
}
