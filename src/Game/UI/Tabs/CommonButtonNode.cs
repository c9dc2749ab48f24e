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
    public string OnCommonBtnMsg = "OnCommonBtnMsg";

    /// <summary>Broadcast by code that selects a tab.</summary>
    public string OnCommonBtnPressMsg = "OnCommonBtnPressMsg";

    protected sealed override (string Click, string Press) Messages => (OnCommonBtnMsg, OnCommonBtnPressMsg);
}

/// <summary>A tab whose panel stays awake while it is away.</summary>
public class CommonButtonScaleNode : CommonButtonNode
{
    protected override bool StaysAwake => true;
}

/// <summary>A tab that plays a trigger for each state.</summary>
public class CommonButtonAnimatorNode : CommonButtonNode
{
    protected override void ShowState(bool on) => PlayAnimation(on ? press : normal);
}
