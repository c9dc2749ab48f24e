using Engine.Animation;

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

    Motion? _fading;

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

    /// <summary>The next page fades in where the last has gone.</summary>
    void See(bool on)
    {
        var group = Node.GetOrAdd<Group>();
        group.Touch = on;
        _fading?.Kill();
        if (on) _fading = Tween.Run(group.Alpha, 1, 0.15, alpha => group.Alpha = alpha, owner: group);
        else group.Alpha = 0;
    }
}
