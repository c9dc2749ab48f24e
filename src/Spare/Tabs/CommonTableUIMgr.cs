namespace Spare.Tabs;

/// <summary>Pairs the tabs of a dialog with its panels by number.</summary>
public sealed class CommonTableUIMgr : Component
{
    /// <summary>The tab that shows first; −1 leaves all as the screen has them.</summary>
    public int mDefaultTableIndex = -1;

    public List<CommonTableBasePanel> mCommonTableBasePanelList = [];
    public List<CommonTableSwitchButton> mCommonTableSwitchButtonList = [];

    protected override void Created()
    {
        foreach (var button in mCommonTableSwitchButtonList) button.Picked = SwitchTableUI;
    }

    protected override void Started()
    {
        if (mDefaultTableIndex >= 0) SwitchTableUI(mDefaultTableIndex);
    }

    public void SwitchTableUI(int initIndex)
    {
        if (!mCommonTableSwitchButtonList.Exists(b => b.mIndex == initIndex)) return;
        foreach (var panel in mCommonTableBasePanelList)
            if (panel.mIndex == initIndex) panel.Show();
            else panel.DoHide();
        foreach (var button in mCommonTableSwitchButtonList)
            if (button.mIndex == initIndex) button.DOMyButtonShow();
            else button.DoHide();
    }
}
