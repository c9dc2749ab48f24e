/*
 * Keeps a respin counter in step with two messages: one shows or hides the panel, the other
 * changes the number. Both go through Show, which subclasses override to draw the number their own
 * way and which returns what was really displayed.
 */
using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Counts respins down, with a picture for each number.</summary>
public class CommomRespinPanel : PlayAnimatorMono
{
    public Image? count;

    /// <summary>By respins left.</summary>
    public List<string> sprites = [];

    protected int currentTime;
    protected bool start;

    protected override void Created()
    {
        base.Created();
        Listen<bool, int>(SlotControllerConstants.ShowRespinPanelMsg, OnShowRespinPanelMsg);
        Listen<int>(SlotControllerConstants.OnRespinTimesChanged, OnRespinTimesChangedMsg);
        OnShowRespinPanelMsg(false, 0);
    }

    public virtual void OnShowRespinPanelMsg(bool flag, int leftFreespinTime)
    {
        PlayAnimation(flag ? "in" : "out");
        // What Show could display is kept, not the raw number, so that the next change compares
        // like with like.
        currentTime = flag ? Show(leftFreespinTime) : leftFreespinTime;
        start = flag;
    }

    public virtual void OnRespinTimesChangedMsg(int leftFreespinTime)
    {
        if (!start) return;
        var shown = Show(leftFreespinTime);
        // With four pictures, going from 1 to 3 plays "add", but from 3 to 5 doesn't, since 5 is
        // shown as 3.
        if (shown > currentTime) PlayAnimation("add");
        currentTime = shown;
    }

    /// <summary>What can be shown of a number.</summary>
    protected virtual int Show(int left)
    {
        // Without pictures there is no valid range to clamp to, so the number passes through
        // unchanged.
        if (sprites.Count == 0) return left;
        var index = Math.Clamp(left, 0, sprites.Count - 1);
        MonoFun.SetImage_Texture(count, sprites[index]);
        return index;
    }
}
