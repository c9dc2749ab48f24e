namespace Spare.Tabs;

/// <summary>A tab that plays a trigger for each state.</summary>
public class CommonButtonAnimatorNode : CommonButtonNode
{
    protected override void ShowState(bool on) => PlayAnimation(on ? press : normal);
}
