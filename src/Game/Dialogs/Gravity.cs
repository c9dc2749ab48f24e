using System.Numerics;

namespace Game.Dialogs;

/// <summary>What pulls falling pieces, in metres a second squared.</summary>
public static class Gravity
{
    sealed class Held
    {
        public Vector2 Value = new(0, -9.81f);
    }

    public static Vector2 Value
    {
        get => Stage.Current.Service(static () => new Held()).Value;
        set => Stage.Current.Service(static () => new Held()).Value = value;
    }
}
