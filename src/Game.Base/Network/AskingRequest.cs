namespace Game.Network;

/// <summary>
/// The server decides what it wins. When the game ends before the answer comes, the next one asks what that was: so its
/// response calls <see cref="TakePlayer"/>.
/// </summary>
public abstract class AskingRequest(string url, Dict content, BaseResponse response)
    : BaseWebRequest(url, content, response)
{
    protected override bool BringsPlayer => true;

    public override void Send()
    {
        BalanceOutbox.Instance.Ask(this);
        base.Send();
    }

    /// <summary>Takes what the answer says of the player.</summary>
    public void TakePlayer(Dict? userData)
    {
        AccountManager.Instance.TakePlayer(userData, answered: this);
        BalanceOutbox.Instance.Answered(this);
    }
}
