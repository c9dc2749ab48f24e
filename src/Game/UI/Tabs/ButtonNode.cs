namespace Game.UI.Tabs;

/// <summary>Also the pages of the shop.</summary>
public enum BtnMessageType
{
    Leaderbroad,
    Rewards,
    Accomplshment,
    Credits,
    Gems,
    Boosters,
    Play,
    Store,
    UI,
    Info,
    CreateClub,
    BrowseClub,
    BrixaClanChatAll,
    BrixaClanChatGifts,
    BrixaClanChest,
    BrixaClanMates,
}

/// <summary>A tab of the one group that all open screens share.</summary>
public class ButtonNode : TabNode<BtnMessageType>
{
    public const string OnBtnMessage = "OnBtnMessage", OnBtnMessageNormalMsg = "OnBtnMessageNormalMsg";

    protected override (string Click, string Press) Messages => (OnBtnMessage, OnBtnMessageNormalMsg);
}
