namespace Game.Slots.Runtime;

/// <summary>
/// The reel of every machine. It moves by its <see cref="BaseReelState"/>; cells that leave at one end come in again at
/// the other with the strip's next symbol, and at last with the result.
/// </summary>
public class RollReelPanel : BaseReel
{
    // A cell this near to the end counts as gone.
    const float Near = 0.001f;

    public RollReelPanel() => reelStateManager = new ReelStateManager(this);

    /// <summary>The cell with the first symbol of the result: the way to the stop is measured by it.</summary>
    public BaseSymbolElement? LocomotiveElement { get; set; }

    public override void BaseUpdate(float timeStep) => reelStateManager.currentState?.Updata(timeStep);

    public override void StartRunnig()
    {
        var strip = Data.resultData.RandomStrips.GetRandomStrip(IndexOfDisplay)!;
        ResultConvert(Data.awardProcess.getFirstDisplaySymbols()[IndexOfDisplay], strip.resultStartAtReel);
        reelStateManager.currentState = new ReelReady(reelStateManager);
        ShouldJumpToStop = false;
        startRunTrigger = true;
        isStop = false;
    }

    public override bool ShouldStoppedByPreReel() => base.ShouldStoppedByPreReel() || IsAfterAncitipationReel();

    public override void ResultConvert(List<int> reelResult, int ResultStartIndex)
    {
        // A window that was set by hand may begin beyond the strip's end.
        this.ResultStartIndex = ResultStartIndex % ReelDataLenth();
        var extra = Data.GenerateSymbolValue(IndexOfDisplay, (ResultStartIndex + reelResult.Count) % ReelDataLenth());
        Result.Clear();
        if (reelConfig.isReverse) Result.Add(extra);
        Result.AddRange(reelResult);
        if (!reelConfig.isReverse) Result.Add(extra);
    }

    public override BaseReelState? NextReelState(BaseReelState? currentReelState)
    {
        var manager = reelStateManager;
        var type = currentReelState?.GetType();
        if (type == typeof(ReelReady)) return new RollNormalRun(manager);
        if (type == typeof(RollNormalRun))
            return NeedPlayAnticipationEffect() ? new RollAnticipationRun(manager) : new RollSlowDown(manager);
        if (type == typeof(RollAnticipationRun)) return new RollSlowDown(manager);
        if (type == typeof(RollSlowDown)) return new RollMoveToTarget(manager);
        if (type == typeof(RollMoveToTarget)) return machineController.gameConfigs.enableShakeReelRun
            ? new RollShakeMove(manager) : new RollStopEffect(manager);
        if (type == typeof(RollStopEffect) || type == typeof(RollShakeMove)) return new ReelRunEnd(manager);
        if (type == typeof(ReelRunEnd) || type == typeof(RollMoveDistance) || type == typeof(ReelShakeRepeat))
            return new ReelReady(manager);
        return type == typeof(RollMoveRepeat) ? NextReelRollMoveRepeat() : null;
    }

    /// <summary>The lower edge of a cell right after it came in.</summary>
    public virtual float LocomotiveElementStartMinY() =>
        (reelConfig.isReverse ? 0 : addWhenChange) - elementRelativelyHeight - offsetFromMiddle;

    /// <summary>The lower edge of the first result cell at rest.</summary>
    public virtual float LocomotiveElementFinalMinY()
    {
        var h = elementRelativelyHeight;
        var overlap = Data.overlapHalfSymbol;
        return (reelConfig.isReverse ? addWhenChange - (overlap ? 1.5f : 2) * h : overlap
            ? -h / 2 : 0) - offsetFromMiddle;
    }

    public virtual void ReelAnimationEnd()
    {
        isStop = true;
        machineController.OnReelStop(this);
    }

    public virtual BaseReelState NextReelRollMoveRepeat() => new ReelReady(reelStateManager);

    public void ChangeElementsPosition(float offset) => ChangeElementsPosition(offset, reelConfig.isReverse);

    public void ChangeElementsPosition(float offset, bool isReverse)
    {
        var wrapped = false;
        for (var i = 0; i < Elements.Count; i++) wrapped |= ChangePosition(Elements[i], offset, isReverse);
        if (wrapped) SortElements();
        // After a step longer than the whole ring the stack is laid out anew.
        float first = isReverse ? topElementMaxY() - elementRelativelyHeight : bottomElementMinY();
        if (isReverse ? Elements[0].Bottom <= first : Elements[0].Bottom >= first) return;
        for (var k = 0; k < Elements.Count; k++)
            Move(Elements[k], isReverse ? first - AddOffset() * k : first + AddOffset() * k);
    }

    /// <summary>
    /// Moves the reel a little against its direction, before it runs. The cell beyond its far end fills the gap at the
    /// near one.
    /// </summary>
    public void DrawBack(float offset)
    {
        var reverse = reelConfig.isReverse;
        var bare = reverse ? topElementMaxY() - Elements[0].Bottom - elementRelativelyHeight
            : Elements[0].Bottom - bottomElementMinY();
        if (bare > AddOffset() * 0.75f)
        {
            var cell = Elements[^1];
            Elements.RemoveAt(Elements.Count - 1);
            Elements.Insert(0, cell);
            var length = ReelDataLenth();
            cell.symbolValue = Data.GenerateSymbolValue(IndexOfDisplay,
                ((PostionOfReelData - Elements.Count - 1) % length + length) % length);
            Move(cell, Elements[1].Bottom + (reverse ? AddOffset() : -AddOffset()));
        }
        foreach (var cell in Elements) ChangePositionOnly(cell, -offset);
    }

    /// <summary>True when the cell went round.</summary>
    public bool ChangePosition(BaseSymbolElement element, float offset, bool isReverse)
    {
        var bottom = element.Bottom + (isReverse ? offset : -offset);
        var wraps = isReverse ? bottom + elementRelativelyHeight >= topElementMaxY() - Near
            : bottom <= bottomElementMinY() + Near;
        if (wraps)
        {
            // The cell gets its symbol before the reading place moves on.
            reelStateManager.currentState?.OnMovedOneSymbol(element);
            Advance();
            bottom += isReverse ? -addWhenChange : addWhenChange;
        }
        Move(element, bottom);
        return wraps;
    }

    public void ChangePositionOnly(BaseSymbolElement element, float offset) =>
        Move(element, element.Bottom + (reelConfig.isReverse ? offset : -offset));

    /// <summary>Puts a cell exactly on its row, with its symbol of the result.</summary>
    public void SetPosition(BaseSymbolElement element)
    {
        GetCurrentElementPos(element);
        var row = reelConfig.isReverse
            ? (element.IndexOfDisplay + 1) % Math.Max(Result.Count, 1) : element.IndexOfDisplay;
        if (row >= 0 && row < Result.Count) element.symbolValue = Result[row];
        else DebuggerUtil.Log($"element.IndexOfDisplay : {element.IndexOfDisplay}");
    }

    /// <summary>Puts a cell exactly on its row; the symbol stays.</summary>
    public Node GetCurrentElementPos(BaseSymbolElement element)
    {
        var row = element.IndexOfDisplay;
        Move(element, elementRelativelyHeight * (Data.overlapHalfSymbol ? row / 2f - 0.5f : row) - offsetFromMiddle);
        return element.myRectTransfm;
    }

    /// <summary>How far the reel still runs once the result has begun to come in.</summary>
    public float StopMoveDistance() => addWhenChange - AddOffset();

    public bool IsAfterAncitipationReel()
    {
        var order = machineController.reelRunningSequence;
        for (var i = 0; i < IndexOfRunning; i++)
            if (order[i].NeedPlayAnticipationEffect()) return true;
        return false;
    }

    public bool ShouldFastStop() => machineController.fastStop || ShouldStoppedByPreReel();

    void Move(BaseSymbolElement element, float bottom)
    {
        element.Place(bottom, bottom + elementRelativelyHeight);
        element.DealXOffsetByY();
        element.ChangeBackGroundInfo(element.myRectTransfm);
    }
}
