/*
 * Runs a wheel bonus from its entry to its close. InitWheel has to store the award before the
 * start message reaches StartRoll, which hands it to the wheel. The wheel calls back
 * OnWheelRollStop when it stands, and from there timers send the wedge's value over the stage's
 * bus and close the dialog.
 */
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>A wheel that turns by itself, tells the machine its wedge, and leaves.</summary>
public class WheelBonusDialog : UIDialog
{
    public const string WheelBonusStartRollMsg = "WheelBonusStartRollMsg", OnFlyMsg = "OnFlyMsg";

    public WheelController? wheelController;

    protected int awardIndex;
    protected float awardValue;

    bool _started;

    public override void InitUI()
    {
        base.InitUI();
        bResponseBackButton = false;
        this.After(0.2, () => AudioEntity.Instance.PlayEffect("wheelin"));
        Listen(WheelBonusStartRollMsg, StartRoll);
    }

    /// <param name="changeText">Writes the wedges; without it they show their numbers.</param>
    public void InitWheel(RandomStrip<int> wheelData, float awardValue, int awardIndex,
        ChangeTextDelegate? changeText = null)
    {
        (this.awardValue, this.awardIndex) = (awardValue, awardIndex);
        wheelController?.SetWheelData(wheelData, 1, changeText);
    }

    public void StartRoll()
    {
        // Only the first start counts; a second one would roll the wheel again and announce
        // another prize.
        if (_started || wheelController == null) return;
        _started = true;
        PlayAnimation("spin");
        wheelController.OnInitGameConfig(null, OnWheelRollStop, null);
        wheelController.SetData(awardValue, awardIndex);
        wheelController.StartRoll();
    }

    public void OnWheelRollStop()
    {
        PlayAnimation("win");
        AudioEntity.Instance.PlayEffect("WheelWin");
        // The win shows for 2 seconds; the value leaves together with the out animation, and the
        // dialog closes 3 seconds after the stop.
        this.After(2, () =>
        {
            PlayAnimation("out");
            Stage.Bus.Send(OnFlyMsg, wheelController!.GetTargetWedgeValue());
            this.After(1, Close);
        });
    }

    public void PlayAnimation(string trigger) => MonoFun.FindAnimatorSetTrigger(Node, "Animation", trigger);
}
