/*
 * Passes the notices of requests on to the game's dialog manager, to dialogs opened by name and to
 * the time-is-up notice. A delayed waiting dialog hangs on the set of owners: OpenWaitingAfter
 * enters the owner, and CloseWaiting strikes it out, so an answer within the delay keeps the
 * dialog from opening. While there is no manager, whatever goes through Shown does nothing.
 */
using System.Runtime.CompilerServices;
using Engine.Input;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>Shows the notices of requests in dialogs, as far as there are any.</summary>
sealed class DialogNotices : INotices
{
    /// <summary>Owners whose answer may still come before their picture.</summary>
    readonly HashSet<object> _patient = [];

    static GameDialogManager? Shown => GameDialogManager.Instance;

    public bool ShowsNetworkError => OOPSTDialog.IsShowing;

    [ModuleInitializer]
    internal static void Register() => INotices.Default = static () => new DialogNotices();

    public void OpenNetworkError(BaseRequest? request) => Shown?.OpenOOPSTDialog(request);
    public void OpenWaiting(float seconds, bool closesItself, object? owner) =>
        Shown?.openWaitDialog(closesItself, seconds, owner);

    public void OpenWaitingAfter(float delay, float seconds, object owner)
    {
        var standpoint = new Standpoint();
        _patient.Add(owner);
        // With a delay of 2 and CloseWaiting after 1, Remove finds no owner and nothing opens.
        // Remove stands first, so the owner is also forgotten when another condition holds the
        // dialog back.
        Later.After(delay, () =>
        {
            // It would take a finger off the button that it holds.
            if (_patient.Remove(owner) && standpoint.IsKept && !InputService.Of(Stage.Current).Touched)
                OpenWaiting(seconds, closesItself: true, owner);
        });
    }

    public void CloseWaiting(object? owner)
    {
        if (owner != null) _patient.Remove(owner);
        Shown?.closeWaitingDialog(owner);
    }

    public void OpenNotice(Dict notice) =>
        IDialogOpener.Current.Open(new DialogRequest("UserNoticeDialog", null, AtOnce: true) { Paras = notice });
    public void OpenGiftExpired() =>
        IDialogOpener.Current.Open(new DialogRequest("GiftExpiredDialog", null, AtOnce: true));
    public void OpenTimeIsUp() => TimeIsUpNotice.Current.Open();
    public void LoadLoadingScene() => Shown?.LoadLoadingScene();
}
