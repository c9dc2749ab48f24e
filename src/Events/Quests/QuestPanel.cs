using Game.Slots.Runtime;

namespace Events.Quests;

/// <summary>A quest's goals beside the reels. It shows only in a machine that was entered from the quest.</summary>
public abstract class QuestPanel : SlotCollectPanelBase
{
    const float SlideSeconds = 0.35f;

    bool _leaving;

    /// <summary>The quest has led here.</summary>
    protected bool Entered { get; private set; }

    protected abstract IndieGameBase Quest { get; }

    protected override void Created()
    {
        base.Created();
        PlayAnimation("hide");
        Listen(SlotControllerConstants.TriggerMachineStatusSettlementMsg, OnSettled);
        Node.OnTap("Animation/BtnSwitch", GiveWay);
    }

    protected override void Update()
    {
        base.Update();
        if (!Quest.IsRunning) Leave();
    }

    /// <summary>A spin is over, with all that it has started.</summary>
    protected abstract void OnSettled();

    public override void PlayAnimation(string aniTrigger) => base.PlayAnimation(Entered ? aniTrigger : "hide");

    /// <summary>Takes the place of the other panels, with the goals of the machine.</summary>
    protected void Enter()
    {
        Entered = true;
        Stage.Bus.Send(SetSlotLeftPanelAniMsg, "hide", Node.Name);
        PlayAnimation("idle");
        foreach (var row in Node.GetAllBelow<QuestTaskRow>()) row.InitTask();
    }

    /// <summary>Its button calls it in. Called once more, it tells the goals as a tap on one does.</summary>
    protected void OnCalled(string trigger)
    {
        if (IsOpen) Stage.Bus.Send(QuestTaskRow.TriggerQuestSingleTaskTipMsg);
        else OnAsked(trigger);
    }

    /// <summary>What the quest's rows ask of it.</summary>
    protected void OnAsked(string trigger)
    {
        if (trigger != "in") PlayAnimation(trigger);
        else if (Entered) TakeTurn();
    }

    /// <summary>Goes for good.</summary>
    protected void Leave()
    {
        if (_leaving) return;
        _leaving = true;
        GiveWay();
        this.After(SlideSeconds, DestroyPendant);
    }
}
