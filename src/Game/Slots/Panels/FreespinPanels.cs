/*
 * Shows how many free spins or respins are left, driven by messages that the panels listen to from
 * Created on. The free spin panels write the number as a text and either switch nodes on and off
 * or play "in" and "out". The respin panels remember the last number shown, so that they can play
 * "add" when it grows. Both kinds put themselves away at the end of their own Created, by way of
 * the virtual show method, so an override already runs at that time.
 */
using Engine.Graphics;
using Game.Audio;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Counts free spins down. Outside a run it is away, and what stands in its place is there.</summary>
public class CommonFreespinPanel : PlayAnimationMono
{
    public Node? freespinPanel;
    public Label? freespinText;

    /// <summary>Shown outside free spins.</summary>
    public List<Node> mGameObjList = [];

    protected override void Created()
    {
        Listen<bool>(SlotControllerConstants.ShowFreespinPanelMsg, OnShowFreespinPanelMsg);
        Listen<int, int>(SlotControllerConstants.OnFreespinTimesChanged, OnFreespinTimesChangedMsg);
        Listen<Node, Label>(SlotControllerConstants.OnEnterMachineCommonFreespin, OnEnterMachineCommonFreespin);
        OnShowFreespinPanelMsg(false);
    }

    public virtual void OnShowFreespinPanelMsg(bool flag)
    {
        MonoFun.SetSceneObject_Active(freespinPanel, flag);
        SetmGameObjList(!flag);
    }

    public virtual void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}/{totalFreespinTime}");

    public void SetmGameObjList(bool flag)
    {
        // These nodes get the opposite of the panel's state, so that either they or the panel can
        // be seen.
        foreach (var other in mGameObjList) MonoFun.SetSceneObject_Active(other, flag);
    }

    /// <summary>
    /// From here on the messages act on the node and label handed over here. Nothing is shown or
    /// hidden by the exchange itself.
    /// </summary>
    void OnEnterMachineCommonFreespin(Node cashObj, Label cashText) => (freespinPanel, freespinText) = (cashObj, cashText);
}

/// <summary>Comes and goes by its clips.</summary>
public class CommonFreespinAnimatorPanel : CommonFreespinPanel
{
    /// <summary>Shows those of the whole run too.</summary>
    public bool IsNeedTotal = true;

    protected override void Created()
    {
        base.Created();
        // The same handler answers a second message, besides the one that the base listens to.
        Listen<bool>(SlotControllerConstants.ShowMachineFreespinPanelMsg, OnShowFreespinPanelMsg);
    }

    /// <summary>
    /// The base isn't called, so neither freespinPanel nor the nodes in mGameObjList are switched:
    /// the clips have to do it.
    /// </summary>
    public override void OnShowFreespinPanelMsg(bool flag) => PlayAnimation(flag ? "in" : "out");

    public override void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime)
    {
        if (IsNeedTotal) base.OnFreespinTimesChangedMsg(leftFreespinTime, totalFreespinTime);
        else MonoFun.SetText_text(freespinText, $"{leftFreespinTime}");
    }
}

/// <summary>Counts respins down, with a picture for each number.</summary>
public class CommomRespinPanel : PlayAnimatorMono
{
    public Image? count;

    /// <summary>By respins left.</summary>
    public List<string> sprites = [];

    /// <summary>
    /// The number last shown, as Show has limited it; after hiding, the number as it was sent.
    /// </summary>
    protected int currentTime;
    /// <summary>
    /// True between showing and hiding. Changes that arrive outside that time are ignored.
    /// </summary>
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
        // On hiding, the picture is left as it is, so that it doesn't change while "out" plays.
        currentTime = flag ? Show(leftFreespinTime) : leftFreespinTime;
        start = flag;
    }

    public virtual void OnRespinTimesChangedMsg(int leftFreespinTime)
    {
        if (!start) return;
        var shown = Show(leftFreespinTime);
        // Compares what can be seen, not what was sent. With four pictures, going from 1 to 3
        // plays "add"; a 5 that arrives while 3 is shown is limited to 3 and plays nothing.
        if (shown > currentTime) PlayAnimation("add");
        currentTime = shown;
    }

    /// <summary>What can be shown of a number.</summary>
    protected virtual int Show(int left)
    {
        // Without pictures there is no upper limit either, and the number comes back unchanged.
        if (sprites.Count == 0) return left;
        var index = Math.Clamp(left, 0, sprites.Count - 1);
        MonoFun.SetImage_Texture(count, sprites[index]);
        return index;
    }
}

/// <summary>Shows them as a text, on a panel whose animator is its parent's.</summary>
public class CommonRespinTextPanel : CommomRespinPanel
{
    const int Full = 3;

    public Label? leftRespin;

    protected override void Created()
    {
        // Must come before base.Created, which already plays "out". An animator that is assigned
        // is kept.
        myAnimator ??= Node.Parent?.Get<Engine.Animation.Animator>();
        base.Created();
    }

    public override void OnRespinTimesChangedMsg(int leftFreespinTime)
    {
        // Sounds for a full count even where it was full before, while "add" needs the number to
        // grow.
        if (start && leftFreespinTime >= Full) AudioEntity.Instance.PlayEffect("respinLeft");
        base.OnRespinTimesChangedMsg(leftFreespinTime);
    }

    protected override int Show(int left)
    {
        // A 5 is shown as 3 and a -1 as 0; the limited number goes back to be compared with the
        // next.
        left = Math.Clamp(left, 0, Full);
        MonoFun.SetText_text(leftRespin, $"{left}");
        return left;
    }
}
