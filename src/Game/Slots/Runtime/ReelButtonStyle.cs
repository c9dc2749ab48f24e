using Engine.Input;

namespace Game.Slots.Runtime;

/// <summary>Lies invisibly over the reels: a tap there does what a tap on the spin button does.</summary>
public class ReelButtonStyle : Component, IPressable
{
    public SpinButtonStyle? mSpinButtonStyle;

    /// <summary>The stage's size when the reels were last covered.</summary>
    System.Numerics.Vector2 _covered;

    protected override void Created()
    {
        Listen<SlotController, GameCallback, GameCallback>(SlotControllerConstants.InitSlotScene, OnInitSlotScene);
        // A bonus scene takes the reels' place, and its taps.
        Listen(SlotControllerConstants.PlayBonusGameCameraInAniMsg, () => Node.ActiveSelf = false);
        Listen(SlotControllerConstants.PlayBonusGameCameraOutAniMsg, () => Node.ActiveSelf = true);
    }

    /// <summary>Covers the reels of the machine that was loaded, wherever it lies.</summary>
    public void OnInitSlotScene(SlotController slotController, GameCallback onStop,
        GameCallback onStart) => this.After(0.5, () => Cover(slotController));

    /// <summary>In a window of another shape they lie elsewhere.</summary>
    protected override void LateUpdate()
    {
        if (_covered != default && _covered != Stage.Size && SlotController.Current is { } scene) Cover(scene);
    }

    void Cover(SlotController scene)
    {
        if (scene.machineGameState?.machineController.Living() is not { } machine) return;
        _covered = Stage.Size;
        var size = machine.Node.Size * machine.Node.WorldScale / Node.WorldScale;
        Node.SetAnchors(new(0.5f), new(0.5f));
        Node.SizeDelta = size;
        Node.WorldPosition = machine.Node.ToWorld(machine.Node.Corner + machine.Node.Size / 2);
    }

    public void OnRelease(Touch touch)
    {
        var scene = SlotController.Current;
        if (scene?.machineGameState is not { } spin || spin.machineController.Living() is not { } machine
            || !mSpinButtonStyle.Exists()
            || mSpinButtonStyle.state == SpinButtonState.NORMAL
                && SpinButtonStyle.Waits(this, () => OnRelease(touch)))
            return;
        if (mSpinButtonStyle.state == SpinButtonState.AUTOSPIN)
        {
            mSpinButtonStyle.state = SpinButtonState.NORMAL;
            spin.autoRun = false;
        }
        else if (mSpinButtonStyle.state == SpinButtonState.NORMAL && !SpinButtonStyle.IsCovered(Node, touch))
        {
            if (!machine.isSpining())
            {
                scene.DoSpin();
            }
            else if (!machine.fastStopDisabled)
            {
                machine.fastStop = true;
                machine.StopRun();
            }
        }
    }
}
