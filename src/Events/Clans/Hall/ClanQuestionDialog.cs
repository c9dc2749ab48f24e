namespace Events.Clans.Hall;

/// <summary>Asks before a request that can't be undone. When that fails, it can be tried again.</summary>
public abstract class ClanQuestionDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnCancel", Close);
    }

    /// <param name="ask">Gets what to call on success and on failure.</param>
    protected void OnAccept(Action<Action, Action> ask, Action? done) =>
        Node.OnceOnTap("ContentPanel/BtnAccept", again => ask(() =>
        {
            if (!Destroyed) ForceClose();
            done?.Invoke();
        }, again));
}
