namespace Game.Actions;

/// <summary>
/// Broadcasts a message with this action; whoever listens ends it. When no one does, it ends by itself.
/// </summary>
public sealed class OpenFakeMessageDialog(Dict? para, Dict? log) : OpenFakeDialog(para, log)
{
    protected override void Do()
    {
        if (Stage.Current.Bus.Heard(Message)) Tell();
        else onEnd();
    }
}
