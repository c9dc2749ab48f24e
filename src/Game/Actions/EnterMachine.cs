namespace Game.Actions;

/// <summary>Enters the machine that a parameter names.</summary>
public sealed class EnterMachine(Dict? para, Dict? log, string key) : QMAction(para, log)
{
    protected override void Do()
    {
        var name = DictionaryUtil.GetDictStringByKey(para, key);
        if (name == "" || !IMachineOpener.Current.OpenSceneExchange(name, this)) onEnd();
    }
}
