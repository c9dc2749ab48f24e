namespace Game.Actions;

/// <summary>Runs code. Whoever the code hands the action to ends it; an error in the code ends it too.</summary>
public sealed class ManualQMAction(Dict? para, Dict? log) : QMAction(para, log)
{
    public Action? action;

    public ManualQMAction(Action? action = null) : this(null, null) => this.action = action;

    protected override void Do()
    {
        if (action == null) onEnd();
        else action();
    }
}
