using Engine.Animation;

namespace Game.UI;

/// <summary>Like <see cref="PlayAnimatorMono"/>, with delays of its own; it looks for its animator only when it first plays.</summary>
public class PlayAnimationMono : AddDelayActionMono
{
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
    public string SetCurrentAniTrigger(string strTrigger) => currentAniTrigger = strTrigger;
}
