using Engine.Animation;

namespace Themes.Classic;

/// <summary>Each dragon flies to the pearl above the reels, which opens the pick or shows a multiplier.</summary>
public class DiDad88ReelsAnimation : ReelsAnimation
{
    public Animator? bgAni;

    /// <summary>The pearl; it has the children "target" and "Text".</summary>
    public Animator? gZiAni;

    public Node? endBezierObj;

    DiDad88MachineData Data => (DiDad88MachineData)machineController.machineData;

    public override void PlayWinCoinsAnimation()
    {
        base.PlayWinCoinsAnimation();
        bgAni?.Trigger("off");
    }

    public override void StopAnimation()
    {
        base.StopAnimation();
        bgAni?.Trigger("on");
    }

    public override void DisableUnAwardSymbol(int reelIndex)
    {
        var dim = unWinSymbolColor;
        foreach (var cell in machineController.Reels[reelIndex].Elements)
            if (cell.symbolValue > DiDad88MachineData.Dragon) cell.ChangeColor(dim.R, dim.G, dim.B, dim.A);
    }

    public override void PlayPostRunBeforeAnimation()
    {
        var bonus = Data.awardProcess.wb;
        postRunAnimationAction.Step(bonus ? 1 : 0, () =>
        {
            if (!Shown(1).Any(IsDragon)) return;
            if (bonus) gZiAni?.Trigger("in");
            else if (!State.currentIsFreespin) gZiAni?.Trigger("collect");
        });
    }

    // Also the dragon that has no lantern before it.
    public override void PlaySmartEffect(int reelIndex, SmartEffectReelResult result,
        Dictionary<int, BaseSymbolElement> positionMap)
    {
        base.PlaySmartEffect(reelIndex, result, positionMap);
        foreach (var dragon in Shown(reelIndex).Where(IsDragon)) Fly(dragon);
    }

    void Fly(BaseSymbolElement cell)
    {
        if (gZiAni == null) return;
        cell.PlayAnimation(AnimationState.SmartEffect);
        AudioEntity.Instance.PlayEffect("fly");
        new FlyBezier(endBezierObj) { timeRange = new(0.55f) }.CreateCoinBezierFrom(cell.Node,
            gZiAni.Node.Find("target"), null, 1, _ =>
            {
                if (this.Exists()) this.After(0.4, ShowMultiplier);
            });
    }

    protected override void PlaySmartSound(int reelIndex, SmartEffectReelResult result, BaseSymbolElement last)
    {
        if (last.symbolValue == DiDad88MachineData.Lantern)
            AudioEntity.Instance.PlaySmartSoundEffect(result.soundIndex, "w02blink");
    }

    /// <summary>After a pick: the symbols that have won free spins in the same spin show themselves again.</summary>
    public void OnGameEndExitFreespin()
    {
        if (!Data.hitFreespin) return;
        foreach (var cell in Enumerable.Range(0, machineController.Reels.Count).SelectMany(Shown))
            if (IsDragon(cell) || cell.symbolValue == DiDad88MachineData.Lantern)
                cell.PlayAnimation(AnimationState.BounsAndFreespin);
    }

    // Without a win the next spin begins at once, and the number would seem to be that one's.
    void ShowMultiplier()
    {
        var (times, machine) = (Data.mutiplerValue, machineController);
        if (times == 1 || machine.State == GameState.READY && !machine.HasWin()) return;
        MonoFun.FindTextAndSetText(gZiAni!.Node, "Text", $"{times}X");
        gZiAni.Trigger("freespin");
    }

    List<BaseSymbolElement> Shown(int reel) => machineController.GetSymbolByIndexDict(new() { [reel] = [1, 2, 3] });

    static bool IsDragon(BaseSymbolElement cell) => cell.symbolValue is >= 0 and <= DiDad88MachineData.Dragon;
}
