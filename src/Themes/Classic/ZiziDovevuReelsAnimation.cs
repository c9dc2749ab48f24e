/*
 * Lights the reels and face of the machine, and decides how long winning symbols keep moving.
 * Lights are looked up by name in fxUIManifest, and a name that isn't there is passed over. After
 * a paid spin a timer puts the reel lights out, and the next spin's start ends that timer. While
 * IsBonusNoStopSymbolAmi is set, StopAllSymbolAnimation does nothing; the bonus game lifts this
 * through SetBonusStopSymbolAmi.
 */
namespace Themes.Classic;

/// <summary>
/// A light for each reel that has stopped, and one around them all that tells of tension and free spins.
/// </summary>
public class ZiziDovevuReelsAnimation : ReelsAnimation
{
    public const string FaceLight = "Facer_Light1", Background = "Spin_BG";

    /// <summary>The lights and the frames of the bonus, by name.</summary>
    public UIManifest? fxUIManifest;

    /// <summary>
    /// The pending timer that puts the reel lights out, or null when the next spin has dropped it.
    /// </summary>
    Motion? _closing;

    /// <summary>The symbols that have won the bonus move on until it is selected.</summary>
    public bool IsBonusNoStopSymbolAmi { get; private set; }

    public void FindFxPlayAnimationByTrigger(string path, string trigger)
    {
        if (fxUIManifest?.GetUIElement(path) is not { } effect) return;
        effect.ActiveSelf = true;
        MonoFun.FindAnimatorSetTrigger(effect, "", trigger);
    }

    public void ReelsLightAnimation(string trigger)
    {
        // The lights are named from 1 while reels are counted from 0, so reel 0 has "Reel1".
        for (var reel = 1; reel <= 3; reel++) FindFxPlayAnimationByTrigger($"Reel{reel}", trigger);
    }

    public override void CheckSetReelsRunRespin()
    {
        // A new spin can start within the two seconds; a timer left running would then put out
        // lights that belong to the new spin.
        _closing?.Finish();
        _closing = null;
    }

    public override void PlayPostRunAnimation(OnPostRunProcess process)
    {
        // Set before the base call, so that a stop of the symbols from there on already meets it.
        IsBonusNoStopSymbolAmi = machineController.machineData.awardProcess.wb;
        if (!State.currentIsFreespin) _closing = this.After(2, () => ReelsLightAnimation("out"));
        base.PlayPostRunAnimation(process);
    }

    public override void StopAllSymbolAnimation()
    {
        if (!IsBonusNoStopSymbolAmi) base.StopAllSymbolAnimation();
    }

    public void SetBonusStopSymbolAmi()
    {
        // The flag must fall first, or the call below would do nothing.
        IsBonusNoStopSymbolAmi = false;
        StopAllSymbolAnimation();
    }

    // Banknotes have won wherever they stand.
    public override void PauseAllSymbolAnimation()
    {
        base.PauseAllSymbolAnimation();
        foreach (var note in machineController.GetElementByTag(ZiziDovevuMachineData.IsFreespinSymbol))
            note.PlayAnimation(AnimationState.WinHighCoins);
    }

    public override void PlayAnticipationAnimation(int reelIndex)
    {
        // The same cells are asked for again when the tension ends, so what starts to blink here
        // is stopped there.
        foreach (var cell in Hopeful()) cell.PlayAnimation(AnimationState.LinkBlink);
        base.PlayAnticipationAnimation(reelIndex);
        FindFxPlayAnimationByTrigger(FaceLight, "Anticipation");
    }

    public override void StopAnticipationAnimation(int reelIndex)
    {
        base.StopAnticipationAnimation(reelIndex);
        foreach (var cell in Hopeful()) cell.StopAnimation();
        FindFxPlayAnimationByTrigger(FaceLight, State.currentIsFreespin ? "freespin" : "normal");
    }

    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        var notes = machineController.machineData.GetPositionByTag(ZiziDovevuMachineData.IsFreespinSymbol);
        if (notes.GetValueOrDefault(reelIndex) is [_, ..]) AudioEntity.Instance.PlayEffect("F00_Blink");
        // In free spins the reel lights already show the "freespin" look that was set on entering,
        // so a stopping reel leaves them alone.
        if (!State.currentIsFreespin) FindFxPlayAnimationByTrigger($"Reel{reelIndex + 1}", "in");
    }

    List<BaseSymbolElement> Hopeful()
    {
        var cells = machineController.GetElementByTag(ZiziDovevuMachineData.IsCoinsSymbol);
        // A single bonus symbol is left out; from two on they blink along with the coins.
        if (machineController.GetBonusGameSymbols() is { Count: >= 2 } magpies) cells.AddRange(magpies);
        return cells;
    }
}
