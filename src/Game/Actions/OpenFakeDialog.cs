namespace Game.Actions;

/// <summary>Opens a dialog that shows nothing, and broadcasts a message with this action when it has closed.</summary>
public class OpenFakeDialog(Dict? para, Dict? log) : QMAction(para, log)
{
    protected string Message => DictionaryUtil.GetDictStringByKey(para, "Message");

    protected override void Do()
    {
        var request = new DialogRequest("FakeDialog", this) { Close = Tell };
        if (!IDialogOpener.Current.Open(request)) onEnd();
    }

    protected void Tell()
    {
        if (Message != "") Stage.Current.Bus.Send<QMAction>(Message, this);
    }
}
