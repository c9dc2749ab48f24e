using Engine.Graphics;
using Game.Dialogs;

namespace Game.UI.Tabs;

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

/// <summary>A tab that plays "on" and "off".</summary>
public class CommonAnimatorTableSwitchButton : CommonTableSwitchButton
{
    public override void DOMyButtonShow() => PlayAnimation("on");
    public override void DoHide() => PlayAnimation("off");
}

/// <summary>
/// What a tab of a <see cref="CommonTableUIMgr"/> shows. Its contents may come from a template when they are first seen.
/// Away, the panel is invisible but awake.
/// </summary>
public class CommonTableBasePanel : UIDialogSubUI
{
    public int mIndex;

    /// <summary>A template in the screen, or the name of a screen file.</summary>
    public Node? mPrefabObj;

    /// <inheritdoc cref="mPrefabObj"/>
    public string ResourcePath = "";

    /// <summary>Where the contents go; nothing for the panel itself.</summary>
    public Node? mParentTransfm;

    public bool IsInitUI { get; private set; }

    internal void Show()
    {
        CheckInitUI();
        DoShow();
    }

    public void CheckInitUI()
    {
        if (IsInitUI) return;
        IsInitUI = true;
        if (GetPrefabs() is { } contents) MonoFun.SetParent(contents, mParentTransfm ?? Node, static c => c.ActiveSelf = true);
    }

    public virtual void DoShow() => See(true);
    public virtual void DoHide() => See(false);

    /// <summary>New contents, or nothing.</summary>
    protected virtual Node? GetPrefabs()
    {
        if (ResourcePath != "") return Templates.Load(ResourcePath);
        if (!mPrefabObj.Exists()) return null;
        mPrefabObj.ActiveSelf = false;
        return Copy.Of(mPrefabObj);
    }

    void See(bool on)
    {
        var group = Node.GetOrAdd<Group>();
        (group.Alpha, group.Touch) = (on ? 1 : 0, on);
    }
}
