/*
 * Gives tabs a second group beside that of ButtonNode, with its own values and its own pair of
 * message names.
 */
namespace Game.UI.Tabs;

public enum CommonBtnMessageType
{
    BrixaClanCreateClub,
    BrixaClanBrowseClub,
    BrixaClanChatAll,
    BrixaClanChatGifts,
    BrixaClanChest,
    BrixaClanMates,
    BrixaClanChatMission,
    MachineLeaderboardWeek,
    MachineLeaderboardWorld,
    MachineLeaderboardPersonal,
    MachineLeaderboadrMedal,
    PersonalMain,
    PersonalProps,
    PersonalGifts,
    PersonalPuzzles,
    PersonalMedal,
    PersonalAvatar,
    PersonalAvatarFrame,
    BrixaLeaguesLeague,
    BrixaLeaguesAward,
    BrixaLeaguesDivision,
}

/// <inheritdoc/>
public class CommonButtonNode : TabNode<CommonBtnMessageType>
{
    /// <summary>
    /// Created listens under the name held then, while a click sends under the name held now, so
    /// another name must be set before Created.
    /// </summary>
    public string OnCommonBtnMsg = "OnCommonBtnMsg";

    /// <summary>Broadcast by code that selects a tab.</summary>
    public string OnCommonBtnPressMsg = "OnCommonBtnPressMsg";

    protected sealed override (string Click, string Press) Messages => (OnCommonBtnMsg, OnCommonBtnPressMsg);
}
