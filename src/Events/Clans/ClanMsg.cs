namespace Events.Clans;

/// <summary>What the clan's manager and screens tell each other on the bus.</summary>
public static class ClanMsg
{
    public const string MateData = "OnRefreshBrixaClanMateDataMsg", MateRole = "OnBrixaClanMateRoleRefreshMsg";
    public const string ChestLevelUp = "OnChestLevelUpMsg", Mission = "OnUpdateBrixaClanMissionMsg";

    /// <summary>Closes the list of clubs and the edit form; the hall; the chat.</summary>
    public const string CloseMain = "OnBrixaClanMianCloseMsg", CloseHall = "OnBrixaClanClubMianCloseMsg",
        CloseChat = "OnBrixaClanChatCloseMsg";

    public const string ClubRemoved = "OnRemoveBrixaClanClubMsg", Logo = "OnChangeLogoMsg";

    /// <summary>With the club's id.</summary>
    public const string JoinState = "OnRefreshJoinStateMsg";

    public const string Members = "OnAppointMembersMsg", MemberRemoved = "OnRemoveMembersMsg",
        Likes = "OnRefreshBrixaClanMateLikeNumMsg";

    public const string ChatAdded = "OnAddBrixaClanChatMsg", ChatUnread = "OnBrixaClanChatRedPointMsg",
        GiftsWaiting = "OnBrixaClanChatGiftRedPointMsg";

    /// <summary>With the message's id.</summary>
    public const string ChatState = "OnRefreshBrixaClanChatMsgStateMsg";
}
