namespace Events.Missions;

/// <summary>A tab of the missions window. It is filled whenever it comes to show, and then on its messages.</summary>
public abstract class MissionPanelBase : Component
{
    public bool IsPanelShowing => Running;

    /// <summary>What lies below comes in one after another.</summary>
    protected virtual Node? Rows => null;

    protected override void Shown()
    {
        RefreshUI();
        StateMark.Enter(Rows);
    }

    protected void RefreshOn(params string[] messages)
    {
        foreach (var message in messages.Append(Booster.Stars.EndMsg)) Listen(message, RefreshIfShowing);
        Listen<BuffItem>(BuffItem.BuffOpenMsg, _ => RefreshIfShowing());
        Listen<BuffItem>(BuffItem.BuffAppendMsg, _ => RefreshIfShowing());
    }

    void RefreshIfShowing()
    {
        if (IsPanelShowing) RefreshUI();
    }

    public abstract void RefreshUI();
}
