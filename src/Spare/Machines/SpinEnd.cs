namespace Spare.Machines;

/// <summary>Sets an animator's number "state" back when a clip calls it.</summary>
public class SpinEnd : Component
{
    public void EndSpin() => Get<Engine.Animation.Animator>()?.SetInteger("state", 0);
}
