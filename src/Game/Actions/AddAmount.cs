namespace Game.Actions;

/// <summary>Base of the credits.</summary>
public class AddAmount(Dict? para, Dict? log) : QMAction(para, log)
{
    public const string CollectBonus = "CollectBonus";

    public long count = DictionaryUtil.GetLongByKey(para, "Count");

    protected override void Do()
    {
        if (EventManager.Instance.TakeCredit(eventID)) Credit();
        onEnd();
    }

    protected virtual void Credit() { }

    /// <summary>Lets coins or gems fly from the object that was pressed, if one was.</summary>
    /// <returns>False when there is nothing to fly from.</returns>
    protected bool Fly(PathType path)
    {
        var from = owner as Node ?? (owner as Component).Living()?.Node;
        if (!from.Exists()) return false;
        Stage.Current.Bus.Send(CollectBonus, from, path, 15);
        return true;
    }
}
