using Game.Dialogs;
using Game.Features.Entry;
using Game.Lobby;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>The daily bonus in the lobby's strip: ready, or the time until the next gift.</summary>
public sealed class BtnDailyBonus : PendantItem
{
    const long Day = 86_400_000;

    /// <summary>The next midnight; a later one when a wrong clock has brought gifts of the days to come.</summary>
    public static DateTime NextGift =>
        TimeUtils.ToDateTimeFromMillTimeStamp(Math.Max(GroupConfig.SecondDay, HadUntil + Day));

    /// <summary>The last day whose gift was had. Each that a wrong clock has brought counts for one after it.</summary>
    static long HadUntil
    {
        get
        {
            var (record, tomorrow) = (DailyBonusDialog.Record, GroupConfig.SecondDay);
            var shown = record.GetLongValueFromExtraDataByKey("shown");
            if (shown == tomorrow) return tomorrow;
            if (shown < tomorrow) return record.GetLongValueFromExtraDataByKey("hadUntil");
            // The server will see at midnight, by the same rule, whether the clock had been ahead.
            var had = Broken("had");
            return Broken("collected") <= tomorrow && tomorrow <= Broken("since") && had <= tomorrow + Day
                || had == tomorrow ? had : 0;

            long Broken(string key) => DictionaryUtil.GetLongValue(record.ExtraData, 0L, "broken", key);
        }
    }

    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "", Open);
        Listen(UpdataAsset.AssetConfigChanged, Refresh);
        Refresh();
    }

    /// <summary>The gift that the player has waited for comes with the new day, and that with the next lobby.</summary>
    internal static bool IsNextDue =>
        GroupConfig.hasGrantDailyBonus && NewDay.IsDue && NextGift <= ServerTime.Now;

    internal static void Open()
    {
        if (IsNextDue) DialogManagerInstance.OpenSceneExchange(null, null, "Lobby");
        else DialogManagerInstance.OpenNormalDialog<DailyBonusDialog>();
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
