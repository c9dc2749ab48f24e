namespace Game.Core;

/// <summary>What requests show the player.</summary>
public interface INotices
{
    /// <summary>Makes those of a stage that was given no others. The dialogs set it.</summary>
    static Func<INotices> Default { get; set; } =
        static () => throw new InvalidOperationException("Nothing is there that could show notices.");

    static INotices Current => Stage.Current.Service(Default);

    /// <summary>
    /// The network fails; the dialog may try the request again with <see cref="BaseRequest.OOPSReTryRequest"/>. Null
    /// leaves nothing to try.
    /// </summary>
    void OpenNetworkError(BaseRequest? request);

    /// <summary>That dialog is open, and its button sends what waits.</summary>
    bool ShowsNetworkError { get; }

    /// <param name="seconds">For how long it shows at most.</param>
    /// <param name="owner">Whose answer takes it away. A purchase has none.</param>
    void OpenWaiting(float seconds, bool closesItself, object? owner = null);

    /// <summary>
    /// The same once the answer has taken so many seconds, unless the player has gone elsewhere by then.
    /// </summary>
    void OpenWaitingAfter(float delay, float seconds, object owner);

    /// <summary>Takes away what this owner has opened, or a purchase, and nobody else's.</summary>
    void CloseWaiting(object? owner = null);

    /// <param name="notice">"notice" with "title" and "content".</param>
    void OpenNotice(Dict notice);

    /// <summary>A gift link that has been used or is too old.</summary>
    void OpenGiftExpired();

    /// <summary>The last tap in an event came after its end.</summary>
    void OpenTimeIsUp();

    /// <summary>Back to the start-up screen, which signs up again.</summary>
    void LoadLoadingScene();
}
