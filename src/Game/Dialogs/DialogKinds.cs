using System.Numerics;

namespace Game.Dialogs;

/// <summary>A dialog that keeps other features from showing their own popups and notices.</summary>
public class ShowingUIDialog : UIDialog
{
    sealed class Flag { public bool Showing; }

    /// <summary>One plain flag for all of them, which other screens set too: the first to go clears it.</summary>
    public static bool IsShowing
    {
        get => Stage.Current.Service(static () => new Flag()).Showing;
        set => Stage.Current.Service(static () => new Flag()).Showing = value;
    }

    public override void InitUI()
    {
        IsShowing = true;
        base.InitUI();
    }

    protected override void Gone()
    {
        base.Gone();
        IsShowing = false;
    }
}

/// <summary>Always grows in.</summary>
public class ScaleInUIDialog : UIDialog
{
    public override void OnBeforeShowInAnimation()
    {
        UIAnimationIn = UIAnimation.Scale;
        AniDurationIn = ActionCurve.EaseOutBack;
    }
}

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

/// <summary>Shows nothing: it holds a place in the queue, so that something else happens when its turn has passed.</summary>
public class FakeDialog : UIDialog;

/// <summary>Made of sub-panels that do the work.</summary>
public class UIWithSubUIDialog : UIDialog;
