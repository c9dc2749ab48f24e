/*
 * Sends its trigger name under its message name when clicked, for whatever listens to that same
 * message.
 */
namespace Spare.Tabs;

public class PlayAnimationTableButton : Component
{
    public string animationTrigger = "";
    public string PlayTablePanelAnimationMsg = "";

    protected override void Created() => MonoFun.FindButtonAndSetOnClick(Node, "", () => OnButtonClick());

    public virtual void OnButtonClick() => Stage.Bus.Send(PlayTablePanelAnimationMsg, animationTrigger);
}
