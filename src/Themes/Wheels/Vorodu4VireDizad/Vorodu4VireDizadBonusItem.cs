namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>A position's player beside the wheel: bright if it won the bonus, and so plays the free spins.</summary>
public class Vorodu4VireDizadBonusItem : PlayAnimatorMono
{
    [Child("Rays")] Node rays = null!;

    public void OnEnterGame(int m)
    {
        rays.ActiveSelf = m == Node.SiblingIndex;
        PlayAnimation(rays.ActiveSelf ? "win" : "dark");
    }
}
