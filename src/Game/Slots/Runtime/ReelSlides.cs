/*
 * Gives a resting reel three ways to move: one slide, a list of slides, or a shake. Both slides
 * work alike: Renumber gives the cells their final rows before anything moves, Updata shifts them
 * by speed times time until the distance is covered, and OnMovedOneSymbol picks the symbol for a
 * cell that comes round. movedNumber counts the symbols handed out and so selects the next one of
 * the column. The shake leaves rows and symbols alone and only displaces cells around their
 * places. Each state ends itself with SetState.
 */
namespace Game.Slots.Runtime;

// These move a reel that has stopped. Whoever wants one makes it and gives it to the reel's state manager. Distances are in
// half cells; the display grids of the award process supply the entering symbols.

/// <summary>Slides a reel by a number of half cells.</summary>
public class RollMoveDistance : BaseReelState
{
    protected float distance, v, totalMove;
    protected bool isReverse;
    protected int moveSymbolNumber, movedNumber;

    public RollMoveDistance(ReelStateManager manager, float distance, float v, bool isReverse) : base(manager)
    {
        (this.v, this.isReverse, moveSymbolNumber) = (v, isReverse, (int)distance);
        // Three half cells at a height of 0.25 give 0.375. The direction belongs in isReverse: a
        // negative distance would be covered in a single update.
        this.distance = baseReel.elementRelativelyHeight * distance * 0.5f;
        Renumber(baseReel, Column, moveSymbolNumber, isReverse, ref movedNumber);
    }

    List<int> Column => Machine.machineData.awardProcess.getCurrentDisplaySymbols()![baseReel.IndexOfDisplay];

    public override void Updata(float deltaTime)
    {
        var step = v * deltaTime;
        totalMove += step;
        if (totalMove < distance)
        {
            baseReel.ChangeElementsPosition(step, isReverse);
            return;
        }
        // The last step is cut to what is missing, so the reel stops exactly at its goal at any
        // frame rate: with a distance of 1, 0.95 covered and a step of 0.1, the cells move 0.05.
        baseReel.ChangeElementsPosition(step - (totalMove - distance), isReverse);
        SetState();
    }

    public override void OnMovedOneSymbol(BaseSymbolElement element)
    {
        var column = Column;
        int size = column.Count, d = moveSymbolNumber;
        // Reverse takes rows d - 1 down to 0: d = 2 gives column[1], then column[0]. After these i
        // is negative and the random strip supplies the symbol. Forward climbs from size - d
        // instead; once Renumber has filled the hidden cell, size 3 and d = 2 go on with
        // column[2].
        var i = d - 1 - movedNumber;
        if (!isReverse) element.symbolValue = column[Wrap(size + movedNumber - d, size)];
        else if (i >= 0) element.symbolValue = column[i % size];
        else element.symbolValue = Machine.machineData.resultData.RandomStrips.GetRandomStrip(baseReel.IndexOfDisplay)!.GetOffValue(i);
        movedNumber++;
    }

    /// <summary>
    /// The remainder keeps its sign in C#, so size is added once more: Wrap(-1, 4) is (-1 + 4) % 4
    /// = 3. A size of zero throws.
    /// </summary>
    internal static int Wrap(int index, int size) => (index % size + size) % size;

    /// <summary>Gives every cell the row that it will have after the slide, and the hidden one the symbol that comes in first.</summary>
    internal static void Renumber(RollReelPanel reel, List<int> column, int d, bool isReverse, ref int moved)
    {
        reel.positionMap.Clear();
        var size = reel.Result.Count;
        foreach (var cell in reel.Elements)
        {
            // Tests the old row, so it must come before the renumbering. With 3 rows in the
            // column, 4 in Result and d = 2, the cell in row 3 takes column[1] and becomes row 1,
            // while rows 0, 1 and 2 become 2, 3 and 0.
            if (!isReverse && cell.IndexOfDisplay == column.Count)
            {
                cell.symbolValue = column[Wrap(column.Count - d, column.Count)];
                moved++;
            }
            cell.IndexOfDisplay = Wrap(isReverse ? cell.IndexOfDisplay + d : cell.IndexOfDisplay - d, size);
        }
    }
}

/// <summary>Several slides in a row, with callbacks between them.</summary>
public class RollMoveRepeat : BaseReelState
{
    public sealed class StepInfo
    {
        public float v;
        public bool isReverse;

        /// <summary>Half cells.</summary>
        public int moveSymbolNumber;

        /// <summary>The display grid that supplies the symbols; -1 for the current one.</summary>
        public int processIndex = -1;

        public Action? onStart, onEnd;

        public void ExeOnStart() => onStart?.Invoke();
        public void ExeOnEnd() => onEnd?.Invoke();
    }

    protected readonly List<StepInfo> stepInfos;
    protected float distance, totalMove;
    protected int count, movedNumber;

    /// <summary>
    /// The first step begins here: its onStart runs before the manager can hold this state, and an
    /// empty list throws.
    /// </summary>
    public RollMoveRepeat(ReelStateManager manager, List<StepInfo> stepInfos) : base(manager)
    {
        this.stepInfos = stepInfos;
        Begin();
    }

    public override void Updata(float deltaTime)
    {
        if (count >= stepInfos.Count) return;
        var info = stepInfos[count];
        var step = info.v * deltaTime;
        totalMove += step;
        if (totalMove < distance)
        {
            baseReel.ChangeElementsPosition(step, info.isReverse);
            return;
        }
        baseReel.ChangeElementsPosition(step - (totalMove - distance), info.isReverse);
        // onEnd runs while count still names the finished step; the onStart of the next follows in
        // the same update.
        info.ExeOnEnd();
        count++;
        if (count < stepInfos.Count) Begin();
        else SetState();
    }

    public override void OnMovedOneSymbol(BaseSymbolElement element)
    {
        var info = stepInfos[count];
        var column = Column(info);
        int size = column.Count, d = info.moveSymbolNumber;
        // Unlike in the single slide, reverse wraps round within the column: with size 3 and d =
        // 2, the third cell takes column[2].
        element.symbolValue = column[RollMoveDistance.Wrap(info.isReverse ? d - 1 - movedNumber + size : size + movedNumber - d, size)];
        movedNumber++;
    }

    void Begin()
    {
        var info = stepInfos[count];
        Machine.machineData.awardProcess.AddProcess();
        distance = baseReel.elementRelativelyHeight * info.moveSymbolNumber * 0.5f;
        totalMove = 0;
        // Comes before Renumber, so that a grid changed by the callback is the one that is read.
        info.ExeOnStart();
        var ignored = 0;
        RollMoveDistance.Renumber(baseReel, Column(info), info.moveSymbolNumber, info.isReverse, ref ignored);
        movedNumber = 0;
    }

    List<int> Column(StepInfo info)
    {
        var process = Machine.machineData.awardProcess;
        return (info.processIndex == -1 ? process.getCurrentDisplaySymbols() : process.getCurrentDisplaySymbolsByProcessIndex(info.processIndex))![baseReel.IndexOfDisplay];
    }
}

/// <summary>Shakes a reel in place, growing stronger and weaker again.</summary>
public class ReelShakeRepeat : BaseReelState
{
    public sealed class StepInfo
    {
        public bool isSlowStop, isUp;
        /// <summary>
        /// The last two multiply into a slow drift on top of the shaking, absent by default because
        /// offsetCoefficient is 0.
        /// </summary>
        public float amplitudeCoefficient = 1, coefficient = 30, offset = 0.01f, offsetCoefficient;

        /// <summary>Seconds, from 1 to below 5.</summary>
        public float endTime = 2;

        public Action? endCallback;
    }

    // a (x + b)² + c, for lengths of 1 to 4 seconds: from 1 up and back to 1.
    static readonly float[][] _funcFx = [[-2, -0.5f, 1.5f], [-1, -1, 2], [-4 / 9f, -1.5f, 2], [-0.5f, -2, 3]];

    readonly StepInfo stepInfo;
    double shakeStartTime;

    public ReelShakeRepeat(ReelStateManager manager, StepInfo stepInfo) : base(manager)
    {
        this.stepInfo = stepInfo;
        Init();
    }

    public void Init()
    {
        shakeStartTime = Stage.Current.Clock.Time;
        Settle();
    }

    public override void Updata(float deltaTime)
    {
        float t = (float)(Stage.Current.Clock.Time - shakeStartTime), end = stepInfo.endTime;
        if (t >= end)
        {
            // The callback comes last, so it finds the cells settled, and a state that it sets
            // comes after SetState.
            SetState();
            Settle();
            stepInfo.endCallback?.Invoke();
            return;
        }
        // Whole seconds pick the curve: 2.5 gives index 1. Lengths below 1 take the first, those
        // from 5 on the last.
        var curve = _funcFx[Math.Clamp((int)end - 1, 0, _funcFx.Length - 1)];
        var x = (stepInfo.isSlowStop ? t / 2 : t) + curve[1];
        // The curve drives the frequency, not the strength: by default 30 pi, 60 pi after one
        // second, and 30 pi again at two. The cast keeps a whole multiple of pi, so the sine is
        // zero at full seconds.
        var frequency = (int)(stepInfo.coefficient * (curve[0] * x * x + curve[2])) * MathF.PI;
        var strength = stepInfo.isSlowStop && t >= end / 2 ? 0.024f : 0.025f;
        var shift = stepInfo.offsetCoefficient * stepInfo.offset * MathF.Sin(MathF.PI * t / end) * (stepInfo.isUp ? 1 : -1)
            + MathF.Sin(t * frequency) * strength * stepInfo.amplitudeCoefficient;
        foreach (var cell in baseReel.Elements) SetPosition_Shake(cell, shift);
    }

    public virtual void SetPosition_Shake(BaseSymbolElement element, float offset)
    {
        // The offset is the whole displacement, not a change since the last frame, hence this call
        // before it is applied.
        baseReel.GetCurrentElementPos(element);
        baseReel.ChangePositionOnly(element, offset);
    }

    void Settle()
    {
        foreach (var cell in baseReel.Elements) baseReel.GetCurrentElementPos(cell);
    }
}
