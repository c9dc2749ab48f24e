/*
 * Passes DoBezierFly on to the inherited DoMissionStarFly; the callbacks' types decide whether the
 * start is told once or per flying thing.
 */
namespace Game.UI.Flights;

/// <inheritdoc/>
public sealed class CommonBezierPathFly : CommonBezierPathMove
{
    public void DoBezierFly(Action? endCallback = null, Action? startCallback = null) =>
        DoMissionStarFly(endCallback, startCallback);
    public void DoBezierFly(Action<BezierObject>? endCallback, Action<BezierObject>? startCallback) =>
        DoMissionStarFly(endCallback, startCallback);
}
