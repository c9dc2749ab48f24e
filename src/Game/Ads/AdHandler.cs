/*
 * Passes each ad event on to an optional callback of the same name. An instance of this class can
 * serve as the onlooker in customAdHandler, while AdGroupHandler derives from it and adds its own
 * work to many of the events.
 */
namespace Game.Ads;

/// <summary>Hears what becomes of ads. Whoever wants to look on sets a callback.</summary>
public class AdHandler
{
    /// <summary>
    /// What the message holds depends on the event: AdAdapter sends the placement with a show, a
    /// reason with a failed show, and an empty text with a request or reward.
    /// </summary>
    public delegate void AdDelegate(string message, QMAdConfigElement config);

    /// <summary>
    /// An unset callback is skipped. Assigning with = replaces earlier listeners; += keeps them.
    /// </summary>
    public AdDelegate? handleRequest, handleLoaded, handleFailedToLoad, handleShow, handleOpening, handleFailedToShow,
        handleClosed, handleUserEarnedReward, handleLeftApplication, handleClicked, handleAdEnded, handleStart;

    /// <summary>
    /// An override has to call the base method, or the callback set here stays silent; this holds
    /// for the other events too.
    /// </summary>
    public virtual void HandleRequest(string message, QMAdConfigElement config) =>
        handleRequest?.Invoke(message, config);

    public virtual void HandleLoaded(string message, QMAdConfigElement config) =>
        handleLoaded?.Invoke(message, config);

    public virtual void HandleFailedToLoad(string message, QMAdConfigElement config) =>
        handleFailedToLoad?.Invoke(message, config);

    public virtual void HandleShow(string message, QMAdConfigElement config) =>
        handleShow?.Invoke(message, config);

    public virtual void HandleOpening(string message, QMAdConfigElement config) =>
        handleOpening?.Invoke(message, config);

    public virtual void HandleFailedToShow(string message, QMAdConfigElement config) =>
        handleFailedToShow?.Invoke(message, config);

    public virtual void HandleClosed(string message, QMAdConfigElement config) =>
        handleClosed?.Invoke(message, config);

    /// <summary>
    /// Comes from AdAdapter.Pay before the reward's action runs, and on repeated reports too.
    /// </summary>
    public virtual void HandleUserEarnedReward(string message, QMAdConfigElement config) =>
        handleUserEarnedReward?.Invoke(message, config);

    public virtual void HandleLeftApplication(string message, QMAdConfigElement config) =>
        handleLeftApplication?.Invoke(message, config);

    public virtual void HandleClicked(string message, QMAdConfigElement config) =>
        handleClicked?.Invoke(message, config);

    public virtual void HandleAdEnded(string message, QMAdConfigElement config) =>
        handleAdEnded?.Invoke(message, config);

    public virtual void HandleStart(string message, QMAdConfigElement config) =>
        handleStart?.Invoke(message, config);
}
