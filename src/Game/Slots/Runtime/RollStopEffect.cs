/*
 * Runs in two phases: MoveDown carries the cells to Depth beyond their place, then PrepareMoveUp
 * sets the speeds for the way back and MoveUp returns them. Both phases share totalMove and
 * currentV, so PrepareMoveUp must reset these before the first MoveUp. At the end the cells are
 * set exactly on their places, sorted, and SetState is called.
 */
namespace Game.Slots.Runtime;

/// <summary>The reel falls a little below its place and comes back to it.</summary>
public class RollStopEffect(ReelStateManager manager) : BaseReelState(manager)
{
    public enum SubType { MoveDown = 0, MoveUp = 1 }

    protected SubType subType;
    /// <summary>
    /// currentV is the floor to which backDonwV or backUpV slows; totalMove is the distance covered
    /// in the present phase.
    /// </summary>
    protected float totalMove, currentV, backUpV, backUpA, backDonwV, backDownA;

    float Depth => baseReel.elementRelativelyHeight * baseReel.GetBackDistance();

    public override void OnEnterState()
    {
        subType = SubType.MoveDown;
        baseReel.PlayReelEndSound();
        baseReel.PlayLanding();
        baseReel.PlaySmartEffect();
        // Here both speeds are equal, so MoveDown doesn't slow down.
        if (baseReel.NeedPlayAnticipationEffect() && gameConfigs.landV <= 0)
            currentV = backDonwV = gameConfigs.anticipationStopV;
        else (currentV, backDonwV) = (gameConfigs.runBackDownV / baseReel.Pace, baseReel.GetLandV(baseReel.GetStopV()));
        backDownA = gameConfigs.backDownA;
        // What the reel has already run past its place counts as part of the fall.
        totalMove = Beyond();
    }

    public override void Updata(float deltaTime)
    {
        if (subType == SubType.MoveDown) MoveDown(deltaTime);
        else MoveUp(deltaTime);
    }

    void MoveDown(float deltaTime)
    {
        if (backDonwV > currentV) backDonwV = MathF.Max(currentV, backDonwV - backDownA * deltaTime);
        var step = backDonwV * deltaTime;
        // The last step is cut to land on Depth: with Depth 0.3, totalMove 0.25 and a step of 0.1,
        // the cells move only 0.05.
        if (totalMove + step >= Depth)
        {
            Move(Depth - totalMove);
            PrepareMoveUp();
            return;
        }
        Move(step);
        totalMove += step;
    }

    void PrepareMoveUp()
    {
        subType = SubType.MoveUp;
        // Without a LocomotiveElement Beyond gives 0, and Depth - 0 would end the way back at
        // once.
        totalMove = baseReel.LocomotiveElement == null ? 0 : Depth - Beyond();
        (currentV, backUpV) = baseReel.NeedPlayAnticipationEffect() && gameConfigs.landV <= 0
            ? (gameConfigs.anticipationRunBackUpV, gameConfigs.anticipationStopV)
            : (gameConfigs.runBackUpV / baseReel.Pace, gameConfigs.runBackDownV / baseReel.Pace);
        backUpA = gameConfigs.backUpA / baseReel.Pace;
    }

    void MoveUp(float deltaTime)
    {
        if (currentV < backUpV) backUpV = MathF.Max(currentV, backUpV - backUpA * deltaTime);
        var step = backUpV * deltaTime;
        if (totalMove + step >= Depth)
        {
            foreach (var cell in baseReel.Elements) baseReel.SetPosition(cell);
            baseReel.SortElements();
            SetState();
            return;
        }
        Move(-step);
        totalMove += step;
    }

    void Move(float offset)
    {
        foreach (var cell in baseReel.Elements) baseReel.ChangePositionOnly(cell, offset);
    }

    /// <summary>How far the reel stands beyond its place.</summary>
    float Beyond()
    {
        if (baseReel.LocomotiveElement is not { } first) return 0;
        var beyond = baseReel.LocomotiveElementFinalMinY() - first.Bottom;
        // The sign turns with the direction, so that beyond is positive for a reversed reel too.
        return reelConfig.isReverse ? -beyond : beyond;
    }
}
