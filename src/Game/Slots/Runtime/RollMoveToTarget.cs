namespace Game.Slots.Runtime;

/// <summary>
/// Lets the result in. The first of its symbols enters with the next cell, and from there the reel runs exactly so far
/// that all of them stand in their rows.
/// </summary>
public class RollMoveToTarget(ReelStateManager manager) : BaseReelState(manager)
{
    public enum SubType { FindStartStopPoint = 0, FinalMove = 1 }

    protected SubType subType;
    protected int ResultIndex;
    protected bool jumpToStoping;
    protected float totalMove, currentV;

    public override void OnEnterState()
    {
        subType = SubType.FindStartStopPoint;
        jumpToStoping = false;
        currentV = baseReel.NeedPlayAnticipationEffect() ? gameConfigs.anticipationStopV : baseReel.GetStopV();
        var start = baseReel.ResultStartIndex;
        // With blanks, a result whose middle is a symbol has half of one more before it.
        if (Machine.machineData.overlapHalfSymbol && baseReel.Result[(baseReel.Result.Count - 1) / 2] != -1)
            start = (start + baseReel.ReelDataLenth() - 1) % baseReel.ReelDataLenth();
        baseReel.PostionOfReelData = start;
        stateStartTime = Now;
    }

    public override void Updata(float deltaTime)
    {
        // Whoever wants the reels to stop has had enough of the tension.
        if (Machine.fastStop) currentV = MathF.Max(currentV, baseReel.GetStopV());
        if (subType == SubType.FindStartStopPoint && jumpToStoping && baseReel.LocomotiveElement != null)
            PrepareFinalMove();
        if (subType == SubType.FinalMove) FinalMove(deltaTime);
        else baseReel.ChangeElementsPosition(currentV * deltaTime);
    }

    public override void OnMovedOneSymbol(BaseSymbolElement element)
    {
        if (subType == SubType.FindStartStopPoint && !jumpToStoping)
        {
            if (baseReel.PostionOfReelData != baseReel.ResultStartIndex)
            {
                base.OnMovedOneSymbol(element);
                return;
            }
            baseReel.fastBySymbolState = false;
            ResultIndex = reelConfig.isReverse ? baseReel.Result.Count - 1 : 0;
            baseReel.LocomotiveElement ??= element;
            jumpToStoping = true;
        }
        FitValue(element);
    }

    public virtual void FinalMove(float deltaTime)
    {
        var way = baseReel.StopMoveDistance();
        var v = Speed(totalMove / way);
        var step = v * deltaTime;
        if (totalMove + step > way)
        {
            baseReel.ChangeElementsPosition(way - totalMove);
            SetState((totalMove + step - way) / v);
            return;
        }
        baseReel.ChangeElementsPosition(step);
        totalMove += step;
    }

    /// <summary>Evenly slower towards the place, if the machine has a speed to land at.</summary>
    float Speed(float part)
    {
        var land = baseReel.GetLandV(currentV);
        return MathF.Sqrt(currentV * currentV + (land * land - currentV * currentV) * Math.Clamp(part, 0, 1));
    }

    /// <summary>The next symbol of the result, with its row; past its end the strip goes on.</summary>
    protected void FitValue(BaseSymbolElement element)
    {
        var result = baseReel.Result;
        if (ResultIndex < 0 || ResultIndex >= result.Count)
        {
            base.OnMovedOneSymbol(element);
            return;
        }
        element.symbolValue = result[ResultIndex];
        // An upward reel's result begins with the symbol below the lowest row, which stands in for the one above the
        // highest.
        element.IndexOfDisplay = reelConfig.isReverse ? (ResultIndex + result.Count - 1) % result.Count : ResultIndex;
        ResultIndex += reelConfig.isReverse ? -1 : 1;
    }

    void PrepareFinalMove()
    {
        subType = SubType.FinalMove;
        baseReel.fastBySymbolState = false;
        if (baseReel.LocomotiveElement is not { } first) return;
        var moved = baseReel.LocomotiveElementStartMinY() - first.Bottom;
        totalMove = reelConfig.isReverse ? -moved : moved;
    }
}
