namespace Spare.Tabs;

/// <summary>
/// What a tab of a <see cref="CommonTableUIMgr"/> shows. Its contents may come from a template when they are first
/// seen. Away, the panel is invisible but awake.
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
        if (GetPrefabs() is { } contents)
            MonoFun.SetParent(contents, mParentTransfm ?? Node, static c => c.ActiveSelf = true);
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
