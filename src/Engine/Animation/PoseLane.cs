/*
 * Moves one value of a node's pose along the keys of a track. Show gets the key and the part of
 * the way from the base lane, blends and writes through Set; Restore writes the neutral value, not
 * the one from the start.
 */
using Engine.Objects;

namespace Engine.Animation;

sealed class PoseLane(Pose pose, PoseValue what) : Lane
{
    // Where it stood when the clip began: the meaning of "~".
    readonly float _start = Get(pose, what);

    public override (object, string) Subject => (pose.Node, Name(what));

    public static string Name(PoseValue what) => what.ToString();

    public override void Show(double time)
    {
        var (key, part) = At(time);
        var value = ValueOf(key);
        // A part other than 0 comes only with a next key, so key + 1 stays in range. From 0 to 10,
        // a part of 0.25 gives 2.5.
        if (part != 0) value += (ValueOf(key + 1) - value) * part;
        Set(pose, what, value);
    }

    float ValueOf(int key) => float.IsNaN(Keys[key].Value) ? _start : Keys[key].Value;

    public override void Restore() => Set(pose, what, Rest(what));

    /// <summary>
    /// Scale, colour and alpha are factors and rest at 1; the others rest at 0.
    /// </summary>
    public static float Rest(PoseValue what) =>
        what is PoseValue.X or PoseValue.Y or PoseValue.Turn or PoseValue.Gray ? 0 : 1;

    public static float Get(Pose pose, PoseValue what) => what switch
    {
        PoseValue.X => pose.Move.X,
        PoseValue.Y => pose.Move.Y,
        PoseValue.ScaleX => pose.Scale.X,
        PoseValue.ScaleY => pose.Scale.Y,
        PoseValue.Turn => pose.Turn,
        PoseValue.Red => pose.Tint.X,
        PoseValue.Green => pose.Tint.Y,
        PoseValue.Blue => pose.Tint.Z,
        PoseValue.Alpha => pose.Tint.W,
        _ => pose.Gray ? 1 : 0,
    };

    static void Set(Pose pose, PoseValue what, float value)
    {
        switch (what)
        {
            // Only one component is replaced, so lanes for x and y can work on the same pose.
            case PoseValue.X: pose.Move = pose.Move with { X = value }; break;
            case PoseValue.Y: pose.Move = pose.Move with { Y = value }; break;
            case PoseValue.ScaleX: pose.Scale = pose.Scale with { X = value }; break;
            case PoseValue.ScaleY: pose.Scale = pose.Scale with { Y = value }; break;
            case PoseValue.Turn: pose.Turn = value; break;
            case PoseValue.Red: pose.Tint = pose.Tint with { X = value }; break;
            case PoseValue.Green: pose.Tint = pose.Tint with { Y = value }; break;
            case PoseValue.Blue: pose.Tint = pose.Tint with { Z = value }; break;
            case PoseValue.Alpha: pose.Tint = pose.Tint with { W = value }; break;
            // Gray is a switch and turns on only above one half; exactly 0.5 is still off.
            default: pose.Gray = value > 0.5f; break;
        }
    }
}
