using Game.Dialogs;
using Game.Features.Entry;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>The daily bonus in the lobby's strip: ready, or the time until the next gift.</summary>
public sealed class BtnDailyBonus : PendantItem
{
    const long Day = 86_400_000;

    /// <summary>The next midnight; that after it when tomorrow's gift was had while the clock was ahead.</summary>
    public static DateTime NextGift =>
        TimeUtils.ToDateTimeFromMillTimeStamp(GroupConfig.SecondDay).AddDays(IsHadTomorrow ? 1 : 0);

    static bool IsHadTomorrow
    {
        get
        {
            var (record, tomorrow) = (DailyBonusDialog.Record, GroupConfig.SecondDay);
            // A gift of a later day, too, if today's had been had before.
            return record.GetLongValueFromExtraDataByKey("shown") == tomorrow
                || record.GetLongValueFromExtraDataByKey("collected") > tomorrow
                && DictionaryUtil.GetLongValue(record.ExtraData, 0L, "broken", "collected") == tomorrow - Day;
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
