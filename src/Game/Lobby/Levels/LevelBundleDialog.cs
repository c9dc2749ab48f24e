/*
 * Hands the parameters of the action that opened it to LevelBundleUI, which fills in the offer and
 * handles the purchase. The countdown and its caption show only if the action's event is found
 * among the server's events.
 */
using Game.Actions;
using Game.Dialogs;
using Game.Shop;

namespace Game.Lobby;

/// <summary>Offers the bundle of a level until the event behind it ends.</summary>
public sealed class LevelBundleDialog : UIDialog
{
    [Child("ContentPanel")] LevelBundleUI bundle = null!;
    [Child("ContentPanel/TimeName")] Node timeName = null!;
    [Child("ContentPanel/Time")] CountdownText time = null!;

    public override void InitUI()
    {
        base.InitUI();
        var offer = EventManager.Instance.GetSeverEventByID(qmAction?.eventID);
        timeName.ActiveSelf = time.Node.ActiveSelf = offer != null;
        time.form = TimeForm.Hours;
        if (offer != null) time.Run(offer.EndDateTime);
        if (qmAction == null) return;
        // The first banner's key goes along, so that a purchase withdraws the banner together with
        // the event.
        var ad = DictionaryUtil.GetListValue(qmAction.para, "carouselAd")?.FirstOrDefault() as Dict;
        bundle.OnLevelBundle(qmAction.para, qmAction.eventID, DictionaryUtil.GetDictStringByKey(ad, "Key"));
    }
}
