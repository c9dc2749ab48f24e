namespace Game.Core;

/// <summary>What requests show the player. The dialogs set themselves as the stage's; without them nothing shows.</summary>
public interface INotices
{
    static INotices Current => Stage.Current.Service<INotices>(static () => new None());

    /// <summary>The network fails; the dialog may try the request again with <see cref="BaseRequest.OOPSReTryRequest"/>. Null leaves nothing to try.</summary>
    void OpenNetworkError(BaseRequest? request);

    /// <param name="seconds">For how long it shows at most.</param>
    void OpenWaiting(float seconds, bool closesItself);

    void CloseWaiting();

    /// <param name="notice">"notice" with "title" and "content".</param>
    void OpenNotice(Dict notice);

    /// <summary>A gift link that has been used or is too old.</summary>
    void OpenGiftExpired();

    /// <summary>Back to the start-up screen, which signs up again.</summary>
    void LoadLoadingScene();

    sealed class None : INotices
    {
        public void OpenNetworkError(BaseRequest? request) { }
        public void OpenWaiting(float seconds, bool closesItself) { }
        public void CloseWaiting() { }
        public void OpenNotice(Dict notice) { }
        public void OpenGiftExpired() { }
        public void LoadLoadingScene() { }
    }
}
