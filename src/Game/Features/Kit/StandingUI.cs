using Game.Profile;

namespace Game.Features.Kit;

/// <summary>
/// Fills what a row or a place on the podium has of "RankText", "RankImage", "Avatar", "Name", "Score" and "BtnBox".
/// </summary>
public static class StandingUI
{
    static readonly string[] Chests = ["chest-royal-open", "chest-royal", "chest-steel", "chest-wood"];

    public static void Show(Node row, Standing who, bool wins = false)
    {
        Rank(row, who.Rank, who.Rank);
        row.Find("Avatar")?.Get<AvatarIconUI>()?.InitAatar(who.Uid, who.Icon, who.Frame);
        MonoFun.FindTextAndSetText(row, "Name", who.Name);
        MonoFun.FindTextAndSetText(row, "Score", Utilities.ThousandSeparatorNumber(who.Points));
        MonoFun.FindSceneObjectAndSetActive(row, "BtnBox", wins);
        MonoFun.FindImageAndSetTexture(row, "BtnBox", Chests[Math.Clamp(who.Rank - 1, 0, Chests.Length - 1)]);
    }

    /// <summary>"Coins", and the awards in "RewardItem1", "RewardItem2" and so on.</summary>
    public static void Show(Node row, RankPrize prize, long pool)
    {
        Rank(row, prize.First, prize.Last);
        MonoFun.FindTextAndSetText(row, "Coins/Text", Utilities.ThousandSeparatorNumber(prize.Coins(pool)));
        for (var i = 0; row.Find($"RewardItem{i + 1}") is { } slot; i++)
        {
            slot.ActiveSelf = i < prize.Awards.Count;
            if (slot.ActiveSelf) slot.GetOrAdd<Actions.Awards.AwardItemUI>().AwardItemUIInit(prize.Awards[i]);
        }
    }

    /// <summary>A medal for one of the first three places, else the numbers.</summary>
    static void Rank(Node row, int first, int last)
    {
        var medal = first == last && first is >= 1 and <= 3;
        MonoFun.FindSceneObjectAndSetActive(row, "RankImage", medal);
        if (medal) MonoFun.FindImageAndSetTexture(row, "RankImage", $"medal{first}");
        MonoFun.FindTextAndSetText(row, "RankText", medal ? "" : first < 1 ? "--" : first == last
            ? $"{first}" : $"{first}-{last}");
    }
}
