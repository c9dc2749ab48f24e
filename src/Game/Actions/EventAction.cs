/*
 * Looks up the action that "Result" names and passes it this action's identity and callbacks.
 */
namespace Game.Actions;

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
        // Set before doAction, because an action may end within that call; this one ends only
        // through it.
        target.OnComplete = onEnd;
        target.doAction();
    }
}
