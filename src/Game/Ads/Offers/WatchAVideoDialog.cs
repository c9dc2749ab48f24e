/*
 * Offers the video item passed in paras, or else one for the common placement, and shows it on
 * acceptance.
 */
using Game.Actions;
using Game.Dialogs;

namespace Game.Ads.Offers;

/// <summary>Asks whether the player wants to watch a video for coins.</summary>
public sealed class WatchAVideoDialog : UIDialog
{
    UseItem? Item => paras.GetValueOrDefault("item") as UseItem ?? AdUse.Offer(AdUse.WatchAVideo, null);

    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/CoinsText", GroupConfig.levelData.adreward);
        Node.OnTap("ContentPanel/BtnAccept", () =>
        {
            // Item may ask AdUse again at each reading; one copy keeps the logged item and the
            // shown one the same.
            var item = Item;
            Close();
            AdManager.LogAdClick(item?.name ?? AdUse.WatchAVideo, item);
            if (item?.Enable() == true) item.Show();
            else SlotEventPoint.OnVideoOOPS();
        }, once: true);
    }

    protected override void Started()
    {
        base.Started();
        AdManager.LogAdPlacementShow(Item?.name ?? AdUse.WatchAVideo, Item);
    }
}
