namespace Themes.Locks.RivoZuvizad;

/// <summary>Lights the reels that count, spells their number, and flies picks up to their game.</summary>
public sealed class RivoZuvizadReelsAnimation : RespinReverseReelsAnimation
{
    const int Zero = 4, DoubleZero = 5;

    public ReelMarks MaskAnimators = null!;
    public NumberBoard board = null!;
    public CommonBezierPathFly endFlyBezier = null!;
    public float movePath1Time = 1.2f, delayEndTime = 1.3f;

    RivoZuvizadMachineData Data => (RivoZuvizadMachineData)machineController.machineData;
    bool Holds => Data.awardProcess.fh is 0 or 1;

    public override void OnBetChanged()
    {
        if (machineController != null) board.ShowPoint(Data);
    }

    /// <summary>The masks stay as they are between respins.</summary>
    public override void StopAnimation()
    {
        if (!Holds) MaskAnimators.PlayAll("normal");
        base.StopAnimation();
    }

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        board.Show(Data.Spelled(reel => Data.resultData.IsLockedReel(reel)));
        base.PlayPreRunAnimation(process);
    }

    public override void PlaySmartEffect(
        int reelIndex, SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        foreach (var row in Data.scoreNumbers.GetValueOrDefault(reelIndex) ?? [])
        {
            var waits = positionMap[row].symbolValue is Zero or DoubleZero && Data.awardResult.v == 0;
            positionMap[row].PlayAnimation(AnimationState.SmartEffect);
            MaskAnimators.Play(reelIndex, 0, waits ? "respinIn" : "winIn");
            AudioEntity.Instance.PlaySmartSoundEffect(reelIndex + 1);
            board.Show(Data.Spelled(reel => reel <= reelIndex || Data.resultData.IsLockedReel(reel)));
        }
        foreach (var row in Data.pickIndex.GetValueOrDefault(reelIndex) ?? [])
            positionMap[row].PlayAnimation(AnimationState.SmartEffect);
        base.PlaySmartEffect(reelIndex, result, positionMap);
    }

    public override void PlayPostRunBeforeAnimation()
    {
        var trigger = Holds ? "respin" : Data.awardResult.v > 0 ? "win" : "respinOut";
        foreach (var (reel, rows) in Data.scoreNumbers)
            if (rows.Count > 0) MaskAnimators.Play(reel, 0, trigger);
        if (!Data.awardProcess.wb) return;
        var picks = machineController.GetSymbolByIndexDict(Data.pickIndex);
        postRunAnimationAction.Step(movePath1Time, () =>
        {
            AudioEntity.Instance.PlayEffect("bonus-in");
            foreach (var cell in picks) cell.PlayAnimation(AnimationState.BounsAndFreespin);
        });
        postRunAnimationAction.Step(delayEndTime, () =>
        {
            foreach (var cell in picks)
            {
                var count = Data.itemManager.getSymbolInfo(cell.symbolValue)!.getIntValue("PickTimes", 0);
                MonoFun.FindTextAndSetText(endFlyBezier.mFlyObj, "Text", $"{count}");
                endFlyBezier.mFlyStartPos = cell.Node;
                endFlyBezier.DoBezierFly(() => board.Living()?.Show($"{Data.Picks.pickCount} PICKS"));
            }
        });
    }
}
