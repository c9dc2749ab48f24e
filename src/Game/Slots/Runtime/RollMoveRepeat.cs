namespace Game.Slots.Runtime;

// These move a reel that has stopped. Whoever wants one makes it and gives it to the reel's state manager. Distances
// are in half cells; the display grids of the award process supply the entering symbols.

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
        element.symbolValue = column[RollMoveDistance.Wrap(info.isReverse
            ? d - 1 - movedNumber + size : size + movedNumber - d, size)];
        movedNumber++;
    }

    void Begin()
    {
        var info = stepInfos[count];
        Machine.machineData.awardProcess.AddProcess();
        distance = baseReel.elementRelativelyHeight * info.moveSymbolNumber * 0.5f;
        totalMove = 0;
        info.ExeOnStart();
        var ignored = 0;
        RollMoveDistance.Renumber(baseReel, Column(info), info.moveSymbolNumber, info.isReverse, ref ignored);
        movedNumber = 0;
    }

    List<int> Column(StepInfo info)
    {
        var process = Machine.machineData.awardProcess;
        return (info.processIndex == -1 ? process.getCurrentDisplaySymbols()
            : process.getCurrentDisplaySymbolsByProcessIndex(info.processIndex))![baseReel.IndexOfDisplay];
    }
}
