/*
 * Keeps the lobby's offer button in step with the activity record "AdSpecialReward". Refresh draws
 * everything from that record and the configuration; it runs when a record update is announced and
 * every ten seconds from KeepFresh.
 */
using System.Collections;
using Game.Actions.Activities;
using Game.Bonuses.Videos;
using Game.Dialogs;

namespace Game.Ads.Offers;

/// <summary>Leads to the gifts for the day's videos, and counts those watched.</summary>
public sealed class BtnAds : Component
{
    protected override void Created()
    {
        Node.OnTap("Offer", static () => DialogManager.OpenAtOnce<SpecialRewardsMainDialog>());
        Listen(ActivityRecordManager.UpdateRecordResponse_Key, Refresh);
        Run(KeepFresh());
    }

    /// <summary>The day may end while the lobby is open.</summary>
    IEnumerator KeepFresh()
    {
        while (true)
        {
            Refresh();
            yield return Wait.Seconds(10);
        }
    }

    void Refresh()
    {
        var record = ActivityRecordManager.Instance.GetActivityRecordNodeByKey("AdSpecialReward");
        Node.Switch("Offer", record != null);
        if (record == null) return;
        var reset = TimeUtils.ToDateTimeFromMillTimeStamp(record.GetLongValueFromExtraDataByKey("resetTime"));
        // Once resetTime has passed, the stored count belongs to a day that is over, so 0 is shown
        // without waiting for a new record.
        var watched = reset > ServerTime.Now ? record.GetIntValueFromExtraDataByKey("dailyAdCount") : 0;
        var most = QMConfig.Instant.GetIntValue(0, "SpecialRewards", "dailyMaxAdCount");
        Node.Write("Offer/Slider/Text", FormattableString.Invariant($"{watched}/{most}"));
        // The cast keeps the fraction: 3 of 5 gives 0.6, not 0. Without a configured maximum the
        // bar stays empty.
        Node.Get<Engine.Controls.Slider>("Offer/Slider")!.Value = most > 0 ? (float)watched / most : 0;
    }
}
