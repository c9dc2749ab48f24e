namespace Spare.Tabs;

/// <summary>A tab of a <see cref="CommonTableUIMgr"/>; its children "On" and "Off" are its two looks.</summary>
public class CommonTableSwitchButton : NewUIDialogSubUI
{
    public int mIndex;

    internal Action<int>? Picked { get; set; }

    public override void OnInitUI() => MonoFun.FindButtonAndSetOnClick(Node, "", OnTableButtonClick);

    public void OnTableButtonClick() => Picked?.Invoke(mIndex);

    public virtual void DOMyButtonShow() => MonoFun.ShowOnOff(Node, true);
    public virtual void DoHide() => MonoFun.ShowOnOff(Node, false);
}
