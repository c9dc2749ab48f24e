/*
 * Names the tabs that a ButtonNode can stand for; its click and press messages carry these values.
 */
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
