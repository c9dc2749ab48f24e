namespace Game.Rules;

/// <summary>Kinds of packages, as a package's "CoinType" names them.</summary>
public enum SkuType
{
    CoinPack, ExtraSpin, Piggy, Booster, DealWheel, Game, LevelClash, MissionPass, Quest, Lottery, Scratch,
    MissionDiamondChallenge, Gem, BingoGame,
    TreasureHunterGame, SecPickGame, SecPickGameCat, WinnerBooster, CircleRoadGame, BonusWheel, SnakeLadderGame,
    CookingMaster, WelcomeHomeOffer,
    CocktailTreat, DefendFarm, LevelBundle,
}

/// <summary>Kinds of coin packs, as "CoinSubType" names them.</summary>
public enum CoinPack { OneTimeOffer, Shop }
