namespace Game.Actions;

/// <summary>Base of the credits.</summary>
public class AddAmount(Dict? para, Dict? log) : QMAction(para, log)
{
    public long count = DictionaryUtil.GetLongByKey(para, "Count");
}
