/*
 * Lists the reasons that travel as text: updataAsset turns the member into the request's reason
 * and derives the address from it, and BalanceOutbox compares that text with nameof.
 */
namespace Game.Account;

/// <summary>Why a balance changes. The server gets the name letter for letter, so none may be corrected.</summary>
public enum AddCoinType
{
    /// <summary>
    /// For spin the outbox subtracts the bet unless it is a free run: a win of 500 on a bet of 200
    /// counts as 300.
    /// </summary>
    spin, welcome, welcomeback, hourly, daily, freespintrigger, ratemachine, activity, buy, BlockbusterDeals,
    bonusgame, awardvideo, facebook, rate, extraspin, unkonw, brixaCardWild, brixaCardWheel, brixaCardLuckSpin,
    shopCoins,
    StampIt, OneBrixaCardGroupWin, AllBrixaCardGroupWin, luckytimes, MissionPass, MissionDiamondRewards,
    CheckHistoryMissionDiamond,
    /// <summary>
    /// PickBonusGame is held back while a purchase of the same player awaits its answer.
    /// </summary>
    MegaWheelGame, SeasonSwitch, CoinBrixaGame, levelClash, WheelGame, topwinner, selectBonus, PickBonusGame,
    LotteryBonus,
    ScratchBonus, useGems, trk, dailyAward, coinBoosterAwards, CoinBoosterDeals, RushWinnerBooster,
    TreasureHunterGame, sc,
    gameNewsCollect, SecPickGame, PiggyChallenge, SnakeLadderGameHelmet, piggyChallengeReceive,
    DailyMissionChallengeFinalAward,
    /// <summary>
    /// FaceBook and facebook are separate reasons, as case counts.
    /// </summary>
    WealthWheelGame, SuperWinner, WinnerClub, CashBack, FaceBook, GiveCoins, JackpotWin, MegaWinner, WinAgain,
    TouramentWin,
    PlimsaReward, MissionChest, BrixaClan, LevelUp, CreateBrixaClan, medalBonusGame, RepeatWin, BrixaLotto,
    CookingMaster,
    otherSpin, GrowthTask, DefendFarm, BrixaClanMission, WelcomeHome, WelcomeHomeOffer, RecentlyPayReturn,
    BigWinRecordReturn,
    PurchaseChallenge, SwitchDay, GiveMinBetCoins, GiveOutOfCoinsReward, AdSpecialRewards, DealWheel, NewStampItCollect,
    BrixaLeaguesSettlement, present, UltimateWinner, emailReward, playedOut,
}
