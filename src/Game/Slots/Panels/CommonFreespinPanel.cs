using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>Counts free spins down. Outside a run it is away, and what stands in its place is there.</summary>
public class CommonFreespinPanel : PlayAnimationMono
{
    public Node? freespinPanel;
    public Label? freespinText;

    /// <summary>Shown outside free spins.</summary>
    public List<Node> mGameObjList = [];

    bool _stands;

    protected override void Created()
    {
        Listen<bool>(SlotControllerConstants.ShowFreespinPanelMsg, OnShowFreespinPanelMsg);
        Listen<int, int>(SlotControllerConstants.OnFreespinTimesChanged, OnFreespinTimesChangedMsg);
        Listen<Node, Label>(SlotControllerConstants.OnEnterMachineCommonFreespin, OnEnterMachineCommonFreespin);
        OnShowFreespinPanelMsg(false);
    }

    // Here, since panels of machines have a beginning of their own.
    protected override void Started() => _stands = true;

    public virtual void OnShowFreespinPanelMsg(bool flag)
    {
        Exchange(freespinPanel, flag);
        SetmGameObjList(!flag);
    }

    public virtual void OnFreespinTimesChangedMsg(int leftFreespinTime, int totalFreespinTime) =>
        MonoFun.SetText_text(freespinText, $"{leftFreespinTime}/{totalFreespinTime}");

    public void SetmGameObjList(bool flag)
    {
        foreach (var other in mGameObjList) Exchange(other, flag);
    }

    /// <summary>One fades into the other, but for the scene's beginning.</summary>
    void Exchange(Node? node, bool shown)
    {
        if (!_stands) MonoFun.SetSceneObject_Active(node, shown);
        else if (shown) Fade.In(node);
        else Fade.Out(node);
    }

    void OnEnterMachineCommonFreespin(Node cashObj, Label cashText) =>
        (freespinPanel, freespinText) = (cashObj, cashText);
}
