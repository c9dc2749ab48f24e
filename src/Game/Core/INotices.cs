using Game.Actions;
using Game.Dialogs;

namespace Game.Core;

/// <summary>What requests show the player. By default the dialogs show it.</summary>
public interface INotices
{
    static INotices Current => Stage.Current.Service<INotices>(static () => new Dialogs());

    /// <summary>
    /// The network fails; the dialog may try the request again with <see cref="BaseRequest.OOPSReTryRequest"/>. Null
    /// leaves nothing to try.
    /// </summary>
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

    /// <summary>Hands on to the dialogs, as far as there are any.</summary>
    sealed class Dialogs : INotices
    {
        static GameDialogManager? Shown => GameDialogManager.Instance;

        public void OpenNetworkError(BaseRequest? request) => Shown?.OpenOOPSTDialog(request);
        public void OpenWaiting(float seconds, bool closesItself) => Shown?.openWaitDialog(closesItself, seconds);
        public void CloseWaiting() => Shown?.closeWaitingDialog();
        public void OpenNotice(Dict notice) =>
            IDialogOpener.Current.Open(new DialogRequest("UserNoticeDialog", null, AtOnce: true) { Paras = notice });
        public void OpenGiftExpired() =>
            IDialogOpener.Current.Open(new DialogRequest("GiftExpiredDialog", null, AtOnce: true));
        public void LoadLoadingScene() => Shown?.LoadLoadingScene();
    }
}
