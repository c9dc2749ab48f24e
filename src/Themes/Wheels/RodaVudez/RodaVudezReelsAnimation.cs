/*
 * Drives the lights around the drums, on top of what the base animation does with the symbols.
 * PlaySmartEffect and PlaySmartSymbol work together through _bagLanded, and StopAnimation clears
 * the marks, the row and the prize table. The wheel's sign is not reset there:
 * RodaVudezMachineController.ReelsStartRun does it at the next spin.
 */
using Engine.Animation;

namespace Themes.Wheels.RodaVudez;

/// <summary>Lights the drums that show a bag, the row that wins, and the wheel's sign and prizes.</summary>
public class RodaVudezReelsAnimation : ReelsAnimation
{
    public Animator? WheelWinAnimator, WheeltableAnimator;
    public ReelMarks? PickerWin;

    /// <summary>Its children are the lines of rows 1 to 3.</summary>
    public Node? WinLinePanel;

    bool _bagLanded;

    public override void PlayAwardSymbolAnimation()
    {
        var process = machineController.machineData.awardProcess;
        // The wheel has its own show; another bonus gets a sound, but not within free spins.
        if (process is { wb: true, bt: 1 }) PlayWheelAnimation();
        else if (process.wb && !State.currentIsFreespin) AudioEntity.Instance.PlayEffect("BagTrigger");
        base.PlayAwardSymbolAnimation();
    }

    public override void PlayWheelAnimation()
    {
        MonoFun.PlayAnimation(WheelWinAnimator, "win");
        MonoFun.PlayAnimation(WheeltableAnimator, "in");
    }

    public override void PlayDrawLineAnimation(int lineIndex)
    {
        if (WinLinePanel == null || lineIndex < 0) return;
        // Takes the line's row on the first drum for the whole line, so it suits straight rows.
        // Row 2 lights the child at index 1.
        var row = machineController.machineData.lineTable.GetRowPosition(lineIndex, 0);
        WinLinePanel.ActiveSelf = true;
        foreach (var line in WinLinePanel.Children) line.ActiveSelf = line.SiblingIndex == row - 1;
    }

    public override void StopAnimation()
    {
        base.StopAnimation();
        PickerWin?.HideAll();
        MonoFun.SetSceneObject_Active(WinLinePanel, false);
        MonoFun.PlayAnimation(WheeltableAnimator, "out");
    }

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        // Must be cleared before the base call, during which PlaySmartSymbol may set it. If it is
        // still false afterwards, this drum brought no bag, and the marks of earlier drums go out.
        _bagLanded = false;
        base.PlaySmartEffect(reelIndex, result, positionMap);
        if (!_bagLanded) PickerWin?.HideAll();
    }

    /// <summary>
    /// Lights the drum's mark in place of the base effect, and tells PlaySmartEffect that a bag was
    /// there.
    /// </summary>
    protected override void PlaySmartSymbol(int reelIndex, BaseSymbolElement cell)
    {
        _bagLanded = true;
        PickerWin?.Play(reelIndex, 0, "win");
    }

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last) =>
        AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex, "B02Blink");
}
