/*
 * Moves a reel over the last stretch to its target. OnEnterState picks one kind of landing, and
 * FinalMove carries it on frame by frame until SetState ends it. Distances are measured by
 * totalMove against the way to go, so Move has to change both the elements and that sum.
 */
namespace Themes.Links;

/// <summary>
/// The landing. The tense cell of a free spin seems to stop short and snaps on, or runs too far and snaps back.
/// </summary>
public sealed class RezozOdazoRollMoveToTarget(ReelStateManager manager) : RollMoveToTarget(manager)
{
    const float Braking = 2, RespinMinV = 0.3f;

    enum Landing { Plain, Respin, Short, Overshoot, Back }

    Landing _landing;

    RezozOdazoRollReelPanel Reel => (RezozOdazoRollReelPanel)baseReel;

    public override void OnEnterState()
    {
        base.OnEnterState();
        // The tense respin comes first, as it has its own speed. A fast stop makes the rest plain.
        // Next(99) gives 0 to 98, so 49 values of 99 land short and 50 overshoot.
        if (Reel.IsTenseRespin) (_landing, currentV) = (Landing.Respin, Reel.reSpinAntitiV);
        else if (!Spin.currentIsFreespin || Machine.fastStop || !Reel.NeedPlayAnticipationEffect())
            _landing = Landing.Plain;
        else if (Stage.Current.Random.Next(99) > 49) _landing = Landing.Short;
        else (_landing, currentV) = (Landing.Overshoot, Reel.stopFreeSpinAncitiV);
    }

    public override void FinalMove(float deltaTime)
    {
        var way = Reel.StopMoveDistance();
        switch (_landing)
        {
            case Landing.Plain:
                base.FinalMove(deltaTime);
                return;
            case Landing.Overshoot:
                // With a way of 1 and a turning point of 1.65, the reel runs 0.65 too far. The
                // step is cut so that it can't pass that point.
                var step = MathF.Min(currentV * deltaTime, way * Reel.overDistance - totalMove);
                Move(step);
                if (totalMove > way) Brake(Reel.stopMinV, deltaTime);
                // The small margin absorbs rounding, which could otherwise keep the sum just below
                // the turning point.
                if (totalMove >= way * Reel.overDistance - 0.001f) _landing = Landing.Back;
                return;
            case Landing.Back:
                var back = MathF.Min(Reel.backV * deltaTime, totalMove - way);
                Move(-back);
                // A step shorter than a full one means that the target is reached. If the rest is
                // exactly a full step, the next frame moves by 0 and ends it.
                if (back < Reel.backV * deltaTime) SetState();
                return;
            // From 65 percent of the way the speed is at least backV and is no longer braked,
            // which makes the snap.
            case Landing.Short when totalMove >= way * Reel.centreDistance:
                currentV = MathF.Max(currentV, Reel.backV);
                break;
            default:
                Brake(_landing == Landing.Respin ? RespinMinV : Reel.stopMinV, deltaTime);
                break;
        }
        var left = way - totalMove;
        Move(MathF.Min(currentV * deltaTime, left));
        if (left <= currentV * deltaTime) SetState();
    }

    /// <summary>
    /// Speed falls by 2 a second but not below the floor: from 1.6 to 0.2 takes 0.7 seconds.
    /// </summary>
    void Brake(float least, float deltaTime) => currentV = MathF.Max(least, currentV - Braking * deltaTime);

    void Move(float step)
    {
        Reel.ChangeElementsPosition(step);
        totalMove += step;
    }
}
