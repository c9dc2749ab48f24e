namespace Spare.Lists;

/// <summary>
/// Keeps its node on the arch of the <see cref="ParabolicManager"/> above it, wherever it is moved sideways.
/// </summary>
public sealed class ParabolicItem : Component
{
    ParabolicManager? mParabolicManager;

    protected override void Started() => mParabolicManager = Node.GetAbove<ParabolicManager>();

    protected override void LateUpdate()
    {
        if (mParabolicManager is not { Node: var space } arch) return;
        var middle = space.Corner + space.Size / 2;
        var x = space.ToLocal(Node.WorldPosition).X - middle.X;
        var place = space.ToWorld(new(middle.X + x, middle.Y - x * x / arch.testF - arch.testOff));
        if ((place - Node.WorldPosition).LengthSquared() < 1e-4f) return;
        (Node.WorldPosition, Node.Rotation) = (place, -arch.Angle * x / 100);
    }
}
