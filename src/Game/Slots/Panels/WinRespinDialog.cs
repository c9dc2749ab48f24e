/*
 * Hands each callback to the RespinStartAnimation that Relay returns for this dialog; if that is
 * null, the callback is dropped.
 */
namespace Game.Slots.Panels;

/// <summary>Announces respins.</summary>
public class WinRespinDialog : WinRespinDialogBase
{
    public void PlayInAnimation(Action callback) =>
        FeatureDialogs.Relay<RespinStartAnimation>(this)?.InCallBack = callback;
    public void PlayOutAnimation(Action callback) =>
        FeatureDialogs.Relay<RespinStartAnimation>(this)?.OutCallBack = callback;
}
