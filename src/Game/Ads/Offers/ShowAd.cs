/*
 * Turns a configured action into an ad: Do picks the placement, asks AdUse for an item, and either
 * shows it directly or opens a dialog that asks first. Each path hands on or calls onEnd, so that
 * the action can finish.
 */
using System.Runtime.CompilerServices;
using Game.Actions;
using Game.Dialogs;

namespace Game.Ads.Offers;

/// <summary>Shows an interstitial, or offers a video, of the placement that it or its enter point names.</summary>
public sealed class ShowAd(Dict? para, Dict? log) : QMAction(para, log)
{
    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Add(nameof(ShowAd), static (para, log) => new ShowAd(para, log));
        ActionTable.Add(nameof(WatchAdAction), static (para, log) => new WatchAdAction(para, log));
    }

    protected override void Do()
    {
        // A missing or empty "placement" falls back to triggerPoint.
        var placement = DictionaryUtil.GetDictStringByKey(para, "placement") is { Length: > 0 } named
            ? named : triggerPoint;
        if (AdUse.Offer(placement, null) is not { } item)
        {
            onEnd();
            return;
        }
        item.triggerPoint = triggerPoint;
        CloudReport.LogEvent("ShowAd",
            new Dict { ["placement"] = placement, ["state"] = "trigger", ["triggerPoint"] = triggerPoint });
        if (item.adType == ADType.Interstitial)
        {
            // An interstitial ends the action before it shows; a video's dialog receives onEnd
            // instead.
            onEnd();
            item.Show();
        }
        else GameDialogManager.Instance!.OpenShowWatchAVideoDialog(this, item, onEnd);
    }
}
