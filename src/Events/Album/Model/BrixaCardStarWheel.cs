namespace Events.Album.Model;

/// <summary>A wheel that is paid with stars.</summary>
public sealed class BrixaCardStarWheel(Dict data)
{
    public int starCount { get; } = DictionaryUtil.GetIntByKey(data, "starCount");
    public bool ForMembers { get; } = DictionaryUtil.GetBoolByKey(data, "forMembers");
    public bool IsLocked => ForMembers && !WinnerClub.WinnerClubManager.IsHaveWinnerClubMemeber();

    /// <summary>Of each wedge at the player's present level; the best comes first.</summary>
    public List<long> Coins => [.. data.Entries("wheelData").Select(static wedge =>
        AlbumViews.Award("HCoins", DictionaryUtil.GetDoubleByKey(wedge, "Value")).GetCountInLongType())];

    /// <summary>What wedges give beside coins, without the heads and frames that the player owns.</summary>
    public Dictionary<int, AwardNode> Extras => data.Entries("reward")
        .Where(static award => !Game.Profile.AvatarManager.Instance.CheckHaveAvatarOrFrame(award))
        .ToDictionary(static award => DictionaryUtil.GetIntByKey(award, "Index"),
            static award => AwardNodeManager.RewardObjectListToAwardNode([award])[0]);

    public string GetBestCoinsText() => Utilities.ThousandSeparatorNumber(Coins.FirstOrDefault());
}
