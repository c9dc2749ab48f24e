/*
 * Sorts tips into queues by the place where they show. AniTipPanel sends its request with the
 * panel's channel, and a TipsPanelManager drops a request whose channel differs from its own, so
 * the channel alone decides who opens the tip. The type names the subject and has no part in that
 * choice.
 */
namespace Game.UI.Tips;

/// <summary>Areas of the screen that show one tip at a time. Screen files and code count on the order.</summary>
public enum ETipPanelChannel
{
    /// <summary>
    /// The first name is 0, so a tip or manager whose channel is never set counts as top right.
    /// TipsPanelManager also treats this channel and the bottom left one specially when windows
    /// cover them.
    /// </summary>
    ETipPanelChannel_TopRight, ETipPanelChannel_BottomLeft, ETipPanelChannel_TurboPanel,
    ETipPanelChannel_BrixaCardDisableTrade,
    ETipPanelChannel_Mission, ETipPanelChannel_QuestGameRank, ETipPanelChannel_QuestNodeItemAward,
    ETipPanelChannel_MissionDiamondChallengeRank,
    ETipPanelChannel_ShopReward, ETipPanelChannel_BingoGameWild, ETipPanelChannel_BingoGameRank,
    ETipPanelChannel_DailyBonus,
    ETipPanelChannel_TreasureHunterGameRoll, ETipPanelChannel_LobbyBottom, ETipPanelChannel_SlotLeft,
    ETipPanelChannel_Fly, ETipPanelChannel_Vip,
    ETipPanelChannel_EventList, ETipPanelChannel_SecPickGameLevelAward, ETipPanelChannel_SecPickGameLevelAward1,
    ETipPanelChannel_IndieGameCommonMain, ETipPanelChannel_PersonalDetail, ETipPanelChannel_BrixaClanMain,
    ETipPanelChannel_CookingMasterMain,
    ETipPanelChannel_SkyRaceMain, ETipPanelChannel_GrowthTaskMain, ETipPanelChannel_BrixaQuestMain,
    ETipPanelChannel_BrixaBonus,
    /// <summary>
    /// None comes last, as 29, and isn't what an unset field holds; a name put in before it shifts
    /// its number.
    /// </summary>
    ETipPanelChannel_LobbyLeft, None,
}

/// <summary>What a tip is about.</summary>
public enum ETipPanelType
{
    SmallLevelUp, UnlockMachine, PiggyFull, BetUpdate, DailyQuest, ComJkptBtChge, BingoGameWildTip, BingoGameLockTip,
    ComJkptWin,
    DiamondChallengeLockTip, DiamondChallengeSingleTaskDescriptionTip, BoosterPanel, MissionPointAwardTip,
    QuestNodeItemAwardTip,
    QuestLevelItemAwardTip, LevelXp, ResetMission, CompletedDailyMissionSingleTask, MissionPanelLock, NewMission,
    BrixaCardLock, LuckyVaultLock,
    MissionBoxInfoTip, MissionPassLvAwardTip, NoHRSpeedyBigPanel, OneHRSpeedyBigPanel, NoHRSpeedySmallPanel,
    OneHRSpeedySmallPanel, TurboTipPanel,
    BrixaCardDusableTradeTip, PowerWheelPanel, ComLuckyWin, BoostMePanel, QuestGameSingleTaskTip,
    DiamondChallengeSingleTask, QuestGameRankTip,
    MissionDiamondChallengeRankTip, ShopGemRewardTip, ShopCoinRewardTip, BingoGameRank, MissionPassLvTimeLimitAwardTip,
    DailyBonusNodeAwardTip,
    /// <summary>
    /// BetLockTip is what ShowAniTipsPane takes when its caller names no type.
    /// </summary>
    BetUnlockTip, BetLockTip, TreasureHunterGameRollTip, WinnerClubTip, TreasureHunterGameLockTip, VipTitleTip,
    EventListInfoTip, SecGameLockTip,
    WinnerClubSlotTip, JackpotTips,
}
