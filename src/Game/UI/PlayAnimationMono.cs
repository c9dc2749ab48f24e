using Engine.Animation;

namespace Game.UI;

/// <summary>
/// A piece of the game that moves by named triggers. It remembers the last one and plays it again whenever it is shown,
/// so that a panel that was hidden while "in" comes back "in". It looks for its animator only when it first plays.
/// </summary>
public class PlayAnimationMono : AddDelayActionMono
{
    /// <summary>The last one played, or the one that the screen sets.</summary>
    public string currentAniTrigger = "";

    [Set] protected Animator? myAnimator;

    protected override void Shown()
    {
        if (myAnimator.Exists() && currentAniTrigger != "") PlayAnimation(currentAniTrigger);
    }

    public virtual void PlayAnimation(string aniTrigger)
    {
        currentAniTrigger = aniTrigger;
        try
        {
            OnInitAnimator();
            MonoFun.PlayAnimation(myAnimator, aniTrigger);
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{GetType().Name}.PlayAnimation:{e}");
        }
    }

    public void OnInitAnimator()
    {
        if (!myAnimator.Exists()) myAnimator = Get<Animator>();
    }

    public string GetCurrentAniTrigger() => currentAniTrigger;

    /// <summary>Plays nothing now, but at the next showing.</summary>
    public string SetCurrentAniTrigger(string strTrigger) => currentAniTrigger = strTrigger;
}
