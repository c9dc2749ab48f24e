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
        foreach (var other in mGameObjList) MonoFun.SetSceneObject_Active(other, flag);
    }

    void OnEnterMachineCommonFreespin(Node cashObj, Label cashText) =>
        (freespinPanel, freespinText) = (cashObj, cashText);
}
