using Engine.Animation;

namespace Game.UI;

/// <summary>
/// A piece of the game that moves by named triggers. It remembers the last one and plays it again whenever it is shown,
/// so that a panel that was hidden while "in" comes back "in".
/// </summary>
public class PlayAnimatorMono : Component
{
    /// <summary>May come set with the screen: it then plays when the piece is first shown.</summary>
    public string currentAniTrigger = "";

    [Set] protected Animator? myAnimator;

    protected override void Created() => myAnimator ??= Get<Animator>();

    protected override void Shown()
    {
        if (myAnimator.Exists() && currentAniTrigger != "") PlayAnimation(currentAniTrigger);
    }

    public virtual void PlayAnimation(string aniTrigger)
    {
        currentAniTrigger = aniTrigger;
        MonoFun.PlayAnimation(myAnimator, aniTrigger);
    }

    public string GetCurrentAniTrigger() => currentAniTrigger;

    /// <summary>Plays nothing now, but at the next showing.</summary>
    public string SetCurrentAniTrigger(string strTrigger) => currentAniTrigger = strTrigger;
}
