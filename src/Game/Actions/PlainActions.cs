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

/// <summary>Runs another configured action at once, and ends with it.</summary>
public class EventAction(Dict? para, Dict? log) : QMAction(para, log)
{
    protected override void Do()
    {
        var target = QMActionManager.getInstance().getAction(DictionaryUtil.GetDictStringByKey(para, "Result"));
        if (target == null)
        {
            onEnd();
            return;
        }
        target.para["OpenMethod"] = "OpenAtOnce";
        target.eventID = eventID;
        target.triggerPoint = triggerPoint;
        target.owner = owner;
        target.OnStart = onStart;
        target.OnComplete = onEnd;
        target.doAction();
    }
}

/// <summary>Enters the machine that a parameter names.</summary>
public sealed class EnterMachine(Dict? para, Dict? log, string key) : QMAction(para, log)
{
    protected override void Do()
    {
        var name = DictionaryUtil.GetDictStringByKey(para, key);
        if (name == "" || !IMachineOpener.Current.OpenSceneExchange(name, this)) onEnd();
    }
}
