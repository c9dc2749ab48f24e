/*
 * Presents a gamble that was already decided before the dialog opened. SetData prepares the dial
 * and wheel and hands over the callback that announces the result; Spin, from a click or the
 * unattended timer, starts the roll. The callback also closes the dialog.
 */
namespace Themes.Locks.RizirozOzorIredAzor;

/// <summary>Turns the dial to the end that the gamble has had.</summary>
public sealed class RizirozOzorIredAzorBonusWheelDialog : UIDialog
{
    const float Unattended = 4;

    [Child("Animation/Wheel")] RizirozOzorIredAzorSelectBonusAnimation dial = null!;
    [Child("Animation/Wheel/Turning")] WheelController_FillAmount wheelController = null!;
    [Child("Animation/Meter")] RizirozOzorIredAzorLightingPanel meter = null!;
    [Child("Animation/Mask")] Button spin = null!;
    [Child("Animation/Result")] Label result = null!;

    /// <param name="left">What the meter holds afterwards.</param>
    public void SetData(RandomStrip<int> randomStrip, int fType, int left)
    {
        // The dialog closes itself after the result, so the back button is turned off.
        bResponseBackButton = false;
        dial.Show(randomStrip.weightDatas[0].weight);
        wheelController.SetWheelData(randomStrip);
        wheelController.SetData(fType, 1 - fType);
        wheelController.OnInitGameConfig(null, () =>
        {
            result.Text = fType == 1 ? "SUPER FREE SPINS!" : $"FREE SPINS, AND {left}% STAY CHARGED";
            AudioEntity.Instance.PlayEffect(fType == 1 ? "WheelWin" : "lose");
            dial.Play(fType == 1 ? "win" : "sad");
            if (left > 0) this.After(1, () => meter.OnAddLighting(left));
            this.After(fType == 1 ? 1.5 : 3, Close);
        }, null);
        spin.Clicked.Add(Spin);
        BetweenSpins.WhenUnattended(this, Unattended, Spin);
    }

    void Spin()
    {
        // The button's visibility is the flag for a roll not yet started: whichever of click and
        // timer comes second finds it hidden and returns.
        if (!spin.Node.ActiveSelf) return;
        spin.Node.ActiveSelf = false;
        AudioEntity.Instance.PlayEffect("Wheel_spin");
        wheelController.StartRoll();
    }
}
