using System.Numerics;
using Engine.Animation;
using Engine.Graphics;

namespace Game.UI.Tabs;

/// <summary>
/// One tab of a group. A click broadcasts the tab; all buttons of the group hear it, and each of them shows or hides
/// its own panel. Two groups that are open at once need two message names.
/// </summary>
/// <remarks>
/// A tab shows its state by its children "On" and "Off", by two pictures or styles, or by two triggers.
/// </remarks>
public abstract class TabNode<T> : PlayAnimatorMono where T : struct, Enum
{
    public Node? targetPanel;
    public T myMessageType;

    /// <summary>Pictures, style records or triggers of the two states.</summary>
    public string normal = "", press = "";

    [Set] protected Image? btnImage;

    protected Action? OnBtnClickCallBack;

    Pose? _pose;
    Motion? _entering;

    /// <summary>The group's message for a click, and the one by which code selects a tab.</summary>
    protected abstract (string Click, string Press) Messages { get; }

    /// <summary>Its panel isn't hidden but shrunk to nothing, so that it still loads and listens.</summary>
    protected virtual bool StaysAwake => false;

    protected override void Created()
    {
        base.Created();
        btnImage ??= Get<Image>();
        MonoFun.FindButtonAndSetOnClick(Node, "", () => BtnOnClick());
        Listen<T>(Messages.Click, OnMessageClick);
        Listen<T>(Messages.Press, OnMessagePress);
    }

    public virtual void BtnOnClick()
    {
        Stage.Bus.Send(Messages.Click, myMessageType);
        Select();
    }

    /// <summary>Another tab was chosen.</summary>
    public virtual void OnMessageClick(T btnMessageType)
    {
        if (Is(btnMessageType)) return;
        ShowState(false);
        ShowPanel(false);
    }

    /// <summary>Code chose a tab.</summary>
    public virtual void OnMessagePress(T btnMessageType)
    {
        OnMessageClick(btnMessageType);
        if (Is(btnMessageType)) Select();
    }

    public virtual void SetBtnOnClickCallBack(Action? callBack) => OnBtnClickCallBack = callBack;

    protected bool Is(T type) => EqualityComparer<T>.Default.Equals(type, myMessageType);

    protected void Select()
    {
        ShowState(true);
        ShowPanel(true);
        OnBtnClickCallBack?.Invoke();
    }

    protected virtual void ShowState(bool on)
    {
        MonoFun.ShowOnOff(Node, on);
        SetImageSprite(on ? press : normal);
    }

    protected void SetImageSprite(string sprite)
    {
        if (!btnImage.Exists() || sprite == "") return;
        if (btnImage.Style != "") btnImage.Style = sprite;
        else btnImage.Picture = sprite;
    }

    void ShowPanel(bool show)
    {
        if (!targetPanel.Exists()) return;
        var comes = show && !Fade.IsThere(targetPanel, StaysAwake);
        Fade.Switch(targetPanel, show, StaysAwake);
        if (comes) Enter(targetPanel);
    }

    /// <summary>The page moves into its place instead of standing there from one frame to the next.</summary>
    void Enter(Node panel)
    {
        var pose = _pose ??= panel.AddPose();
        _entering?.Kill();
        _entering = Tween.Run(0f, 1f, 0.2f, part =>
            (pose.Move, pose.Tint) = (new(0, -16 * (1 - part)), new(1, 1, 1, 0.2f + 0.8f * part)), owner: this);
    }
}
