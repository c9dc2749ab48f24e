/*
 * Lets the player spin to a wedge that is already settled. InitWheel receives strip, wedge and the
 * coins before the raise; the button starts the roll, and OnWheelRollStop celebrates, counts up to
 * the raised amount and closes the dialog. Nothing is credited here.
 */
using Engine.Controls;
using Game.Audio;
using Game.Dialogs;
using Game.Shop;
using Game.Slots.Data;

namespace Game.Piggy;

/// <summary>Shows the wedge that has raised a bought piggy bank. Its coins are booked already.</summary>
public sealed class PiggyWheelMainDialog : UIDialog
{
    [Child("ContentPanel/Wheel/Turning")] WheelController_Float wheelController = null!;
    [Child("ContentPanel/Prize/Amount/Text")] IncreaseText amount = null!;

    long _coins;

    public float Multiplier { get; private set; } = 1;

    public void InitWheel(RandomStrip<float> strip, int wedge, long coins)
    {
        (_coins, Multiplier) = (coins, strip.GetValue(wedge) + 1);
        wheelController.SetWheelData(strip, 1, static (text, v) => text.Text = Utilities.TestPercentString(v));
        wheelController.SetData(strip.GetValue(wedge), wedge);
        wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
        amount.SetTo(coins, 0);
        MonoFun.FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            Node.Get<Button>("ContentPanel/BtnAccept")!.Interactable = false;
            AudioEntity.Instance.PlayEffect("wheel_spin");
            wheelController.StartRoll();
        }, repeat: false);
    }

    void OnWheelRollStop()
    {
        AudioEntity.Instance.PlayEffect("WheelWin");
        MonoFun.FindAnimatorSetTrigger(Node, "ContentPanel/Wheel/Won", "win");
        MonoFun.FindSceneObjectAndSetActive(Node, "Confetti", true);
        MonoFun.FindTextAndSetText(Node, "ContentPanel/Prize/Text",
            Utilities.TestPercentString(Multiplier - 1) + " MORE!");
        // With 2000 coins and a Multiplier of 1.5 the text climbs to 3000. It is worked out here
        // for show, while the break that follows uses the reply's own figure.
        amount.SetTo(_coins.Times(Multiplier), 1);
        this.After(2, () => Close());
    }
}
