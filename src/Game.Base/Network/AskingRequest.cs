namespace Game.Network;

/// <summary>
/// The server decides what it wins. When the game ends before the answer comes, the next one asks what that was: so its
/// response calls <see cref="TakePlayer"/>.
/// </summary>
public abstract class AskingRequest(string url, Dict content, BaseResponse response)
    : BaseWebRequest(url, content, response)
{
    /// <summary>The sign-up with which the game began that asks.</summary>
    long _game;
    bool _inLobby;

    protected override bool BringsPlayer => true;

    public override void Send()
    {
        (_game, _inLobby) = (AccountManager.Instance.SignedUpAt, QMCross.IsEnterLobby);
        BalanceOutbox.Instance.Ask(this);
        base.Send();
    }

    /// <summary>
    /// Takes what the answer says of the player. Who asked may have gone with an earlier game, and the coins may have
    /// come after the sign-up since: then nobody else tells of them.
    /// </summary>
    public void TakePlayer(Dict? userData)
    {
        var (account, late) = (AccountManager.Instance, 0L);
        if (_game != account.SignedUpAt && AccountManager.RecordIn(userData)?.rev > account.SignedUpAt)
        {
            late = DictionaryUtil.GetLongByKey(userData, AccountManager.WonCoins);
            userData?.Remove(AccountManager.WonCoins);
            userData?.Remove(AccountManager.PrizeCoins);
        }
        account.TakePlayer(userData, answered: this);
        // As the game begins anew, the sign-up to come asks for it and tells.
        if (_inLobby && !QMCross.IsEnterLobby && _game == account.SignedUpAt) return;
        BalanceOutbox.Instance.Answered(this);
        if (late <= 0) return;
        ComingCoins.TellLater(late);
        UpdataAsset.UpdataAssetResponse.ShowOutcome();
    }
}
