using Game.Dialogs;
using Game.Features.Entry;
using Game.Lobby;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Daily;

/// <summary>The daily bonus in the lobby's strip: ready, or the time until the next gift.</summary>
public sealed class BtnDailyBonus : PendantItem
{
    public static DateTime NextGift => TimeUtils.ToDateTimeFromMillTimeStamp(GroupConfig.SecondDay);

    protected override void Created()
    {
        FindButtonAndSetOnClick(Node, "", Open);
        Listen(UpdataAsset.AssetConfigChanged, Refresh);
        Refresh();
    }

    /// <summary>The gift that the player has waited for comes with the new day, and that with the next lobby.</summary>
    internal static bool IsNextDue => GroupConfig.hasGrantDailyBonus && NewDay.IsDue;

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
