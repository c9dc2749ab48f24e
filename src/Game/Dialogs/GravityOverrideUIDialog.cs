using System.Numerics;

namespace Game.Dialogs;

/// <summary>Lets things fall harder while it lives; see <see cref="Gravity"/>.</summary>
public class GravityOverrideUIDialog : ShowingUIDialog
{
    public float mMultipiler = 20, AddForceValue = 10;

    Vector2? mGravityBackUp;

    public void SetNewGravity()
    {
        mGravityBackUp ??= Gravity.Value;
        Gravity.Value = new(0, -mMultipiler);
    }

    protected override void Gone()
    {
        base.Gone();
        if (mGravityBackUp is { } before) Gravity.Value = before;
    }
}
