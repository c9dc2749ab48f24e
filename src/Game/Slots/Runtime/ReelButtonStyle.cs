using Engine.Input;

namespace Game.Slots.Runtime;

/// <summary>Lies invisibly over the reels: a tap there does what a tap on the spin button does.</summary>
public class ReelButtonStyle : Component, IPressable
{
    public SpinButtonStyle? mSpinButtonStyle;

    /// <summary>Where the reels lay when they were last covered.</summary>
    System.Numerics.Matrix3x2 _covered;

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

    /// <summary>In a window of another shape they lie elsewhere, and at a bonus scene's end still below.</summary>
    protected override void LateUpdate()
    {
        if (_covered != default && SlotController.Current is { } scene) Cover(scene);
    }

    void Cover(SlotController scene)
    {
        if (scene.machineGameState?.machineController.Living() is not { } machine || machine.Node.World == _covered)
            return;
        _covered = machine.Node.World;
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
            scene.EndAutoRunByTap();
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
