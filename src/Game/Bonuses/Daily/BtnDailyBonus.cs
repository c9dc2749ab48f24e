using Game.Dialogs;
using Game.Features.Entry;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>The daily bonus in the lobby's strip: ready, or the time until the next gift.</summary>
public sealed class BtnDailyBonus : PendantItem
{
    const long Day = 86_400_000;

    /// <summary>The next midnight; a later one when gifts of the days to come were had while the clock was ahead.</summary>
    public static DateTime NextGift =>
        TimeUtils.ToDateTimeFromMillTimeStamp(Math.Max(GroupConfig.SecondDay, HadUntil + Day));

    /// <summary>The last day whose gift was had. Each that a clock ahead has brought counts for one after the last.</summary>
    static long HadUntil
    {
        get
        {
            var (record, tomorrow) = (DailyBonusDialog.Record, GroupConfig.SecondDay);
            var (shown, collected) = (Number("shown"), Number("collected"));
            return shown == tomorrow ? tomorrow : shown < tomorrow ? Number("hadUntil")
                : DictionaryUtil.GetLongValue(record.ExtraData, 0L, "broken", "collected")
                    + (Number("continueDay") - (collected == shown ? 0 : 1)) * Day;

            long Number(string key) => record.GetLongValueFromExtraDataByKey(key);
        }
    }

    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "", static () => DialogManagerInstance.OpenNormalDialog<DailyBonusDialog>());
        Listen(UpdataAsset.AssetConfigChanged, Refresh);
        Refresh();
    }

    protected override void Update()
    {
        if (Stage.Clock.Frame % 60 == 0) Refresh();
    }

    void Refresh()
    {
        var state = GroupConfig.hasGrantDailyBonus ? "normal" : "ready";
        if (state == currentAniTrigger) return;
        PlayAnimation(state);
        if (state == "normal") CountdownText.Start(Node, "ExpireTIme/Text", NextGift);
    }
}
