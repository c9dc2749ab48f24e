/*
 * Follows a spin with masks, board and flights. PlayPreRunAnimation spells what the held reels
 * show, PlaySmartEffect adds to it as a reel lands, and PlayPostRunBeforeAnimation settles the
 * masks by the outcome and queues the picks' flight if there is one. They read the finished result
 * in Data, so a landing zero can already be shown as part of a win or as waiting for a respin.
 */
namespace Themes.Locks.RivoZuvizad;

/// <summary>Lights the reels that count, spells their number, and flies picks up to their game.</summary>
public sealed class RivoZuvizadReelsAnimation : RespinReverseReelsAnimation
{
    const int Zero = 4, DoubleZero = 5, MiddleReel = 1;
    const float RespinPause = 1.2f;

    public ReelMarks MaskAnimators = null!;
    public NumberBoard board = null!;

    /// <summary>
    /// Several symbols' picks gather on the middle reel; from there, or from the one, all fly to the board.
    /// </summary>
    public CommonBezierPathFly moveFlyBezier = null!, endFlyBezier = null!;

    /// <summary>Seconds: until the first flight, from the gathering to the last flight, and after that one.</summary>
    public float movePath1Time = 1.2f, endPath2Time = 0.9f, delayEndTime = 0.7f;

    RivoZuvizadMachineData Data => (RivoZuvizadMachineData)machineController.machineData;
    bool Holds => Data.awardProcess.RespinsGoOn;

    public override void OnBetChanged()
    {
        if (machineController != null) board.ShowPoint(Data);
    }

    /// <summary>The masks stay as they are between respins.</summary>
    public override void StopAnimation()
    {
        if (!Holds) MaskAnimators.HideAll();
        base.StopAnimation();
    }

    public override void PlayPreRunAnimation(OnPreRunProcess process)
    {
        // Just the held reels are spelled, as the others are about to turn.
        board.Show(Data.Spelled(reel => Data.resultData.IsLockedReel(reel)));
        machineController.gameConfigs.isPlayAnimationAtFirstRunTime = State.currentIsRespin;
        foreach (var zero in machineController.GetSymbolByIndexDict(Data.scoreNumbers))
            if (!machineController.ReelRuns(zero.ReelContronller)) zero.PlayAnimation(AnimationState.BonusAnimation);
        base.PlayPreRunAnimation(process);
    }

    /// <summary>
    /// Everything the base does here, with the process it is given, waits for the pause.
    /// </summary>
    public override void PlayRespiningAnimation(OnPreRunProcess onPreRunProcess) =>
        this.After(RespinPause, () => base.PlayRespiningAnimation(onPreRunProcess));

    /// <summary>
    /// When reel 1 lands, the board spells reels 0 and 1, and reel 2 just if it is held or the
    /// reels were stopped by hand.
    /// </summary>
    public override void PlaySmartEffect(
        int reelIndex, SmartEffectReelResult result, Dictionary<int, BaseSymbolElement> positionMap)
    {
        foreach (var row in Data.scoreNumbers.GetValueOrDefault(reelIndex) ?? [])
        {
            // A zero waits for a respin only if the spin wins nothing; beside a figure that makes
            // it a win, it lights as part of that win.
            var waits = positionMap[row].symbolValue is Zero or DoubleZero && Data.awardResult.v == 0;
            positionMap[row].PlayAnimation(waits ? AnimationState.BounsAndFreespin : AnimationState.SmartEffect);
            MaskAnimators.Play(reelIndex, 0, waits ? "respinIn" : "winIn");
            AudioEntity.Instance.PlaySmartSoundEffect(reelIndex);
            // Stopped by hand, the reels land in any order.
            board.Show(Data.Spelled(reel =>
                reel <= reelIndex || machineController.fastStop || Data.resultData.IsLockedReel(reel)));
        }
        foreach (var row in Data.pickIndex.GetValueOrDefault(reelIndex) ?? [])
            positionMap[row].PlayAnimation(AnimationState.SmartEffect);
        base.PlaySmartEffect(reelIndex, result, positionMap);
    }

    public override void PlayPostRunBeforeAnimation()
    {
        // The order matters: respins that go on come before a win, and "respinOut" is left for
        // neither.
        var trigger = Holds ? "respin" : Data.awardResult.v > 0 ? "win" : "respinOut";
        foreach (var (reel, rows) in Data.scoreNumbers)
            if (rows.Count > 0) MaskAnimators.Play(reel, 0, trigger);
        if (Data.awardProcess.wb) FlyPicks(machineController.GetSymbolByIndexDict(Data.pickIndex));
        else if (trigger == "respinOut") StopAllSymbolAnimation();
    }

    void FlyPicks(List<BaseSymbolElement> picks)
    {
        // CreateGameAward must have run, as it sets pickCount to the sum of the symbols' picks.
        // Symbols of 3 and 2 fly to the middle under their own numbers, and one flight of 5 leaves
        // it.
        var (total, middle) = (Data.Picks.pickCount, machineController.Reels[MiddleReel].Node);
        postRunAnimationAction.Step(movePath1Time, () =>
        {
            AudioEntity.Instance.PlayEffect("bonus-in");
            foreach (var cell in picks) cell.PlayAnimation(AnimationState.BounsAndFreespin);
        });
        if (picks.Count > 1)
            postRunAnimationAction.Step(endPath2Time, () =>
            {
                moveFlyBezier.mFlyTarget = middle;
                foreach (var cell in picks)
                    Fly(moveFlyBezier, cell.Node,
                        Data.itemManager.getSymbolInfo(cell.symbolValue)!.getIntValue("PickTimes", 0));
            });
        // The step lasts for the flight's timeRange.Y, so the board changes after it. There is a
        // picks[0] because wb needs at least one pick symbol.
        postRunAnimationAction.Step(endFlyBezier.timeRange.Y,
            () => Fly(endFlyBezier, picks.Count > 1 ? middle : picks[0].Node, total));
        postRunAnimationAction.Step(delayEndTime, () =>
        {
            board.Show($"{total} PICKS");
            AudioEntity.Instance.PlayEffect("picks_add");
        });
    }

    static void Fly(CommonBezierPathFly flight, Node from, int picks)
    {
        // Number and start are set anew before each flight, because the symbols share one flight
        // object.
        MonoFun.FindTextAndSetText(flight.mFlyObj, "Text", $"{picks}");
        flight.mFlyStartPos = from;
        flight.DoBezierFly();
        AudioEntity.Instance.PlayEffect("fly");
    }
}
