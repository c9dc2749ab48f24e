namespace Spare.Tabs;

/// <summary>A tab that plays "on" and "off".</summary>
public class CommonAnimatorTableSwitchButton : CommonTableSwitchButton
{
    public override void DOMyButtonShow() => PlayAnimation("on");
    public override void DoHide() => PlayAnimation("off");
}
