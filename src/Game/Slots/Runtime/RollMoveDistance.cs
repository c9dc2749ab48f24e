namespace Game.Slots.Runtime;

// These move a reel that has stopped. Whoever wants one makes it and gives it to the reel's state manager. Distances
// are in half cells; the display grids of the award process supply the entering symbols.

/// <summary>Slides a reel by a number of half cells.</summary>
public class RollMoveDistance : BaseReelState
{
    protected float distance, v, totalMove;
    protected bool isReverse;
    protected int moveSymbolNumber, movedNumber;

    public RollMoveDistance(ReelStateManager manager, float distance, float v, bool isReverse) : base(manager)
    {
        (this.v, this.isReverse, moveSymbolNumber) = (v, isReverse, (int)distance);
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
        baseReel.ChangeElementsPosition(step - (totalMove - distance), isReverse);
        SetState();
    }

    public override void OnMovedOneSymbol(BaseSymbolElement element)
    {
        var column = Column;
        int size = column.Count, d = moveSymbolNumber;
        var i = d - 1 - movedNumber;
        if (!isReverse) element.symbolValue = column[Wrap(size + movedNumber - d, size)];
        else if (i >= 0) element.symbolValue = column[i % size];
        else element.symbolValue =
            Machine.machineData.resultData.RandomStrips.GetRandomStrip(baseReel.IndexOfDisplay)!.GetOffValue(i);
        movedNumber++;
    }

    internal static int Wrap(int index, int size) => (index % size + size) % size;

    /// <summary>
    /// Gives every cell the row that it will have after the slide, and the hidden one the symbol that comes in first.
    /// </summary>
    internal static void Renumber(RollReelPanel reel, List<int> column, int d, bool isReverse, ref int moved)
    {
        reel.positionMap.Clear();
        var size = reel.Result.Count;
        foreach (var cell in reel.Elements)
        {
            if (!isReverse && cell.IndexOfDisplay == column.Count)
            {
                cell.symbolValue = column[Wrap(column.Count - d, column.Count)];
                moved++;
            }
            cell.IndexOfDisplay = Wrap(isReverse ? cell.IndexOfDisplay + d : cell.IndexOfDisplay - d, size);
        }
    }
}
