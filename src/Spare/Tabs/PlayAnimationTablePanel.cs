namespace Spare.Tabs;

/// <summary>Plays the triggers that buttons with the same message name send.</summary>
public class PlayAnimationTablePanel : PlayAnimatorMono
{
    public string PlayTablePanelAnimationMsg = "";

    protected override void Created()
    {
        base.Created();
        Listen<string>(PlayTablePanelAnimationMsg, OnPlayTablePanelAnimationMsg);
    }

    public virtual void OnPlayTablePanelAnimationMsg(string animationTrigger) => PlayAnimation(animationTrigger);
}
