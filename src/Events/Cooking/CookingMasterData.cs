namespace Events.Cooking;

/// <summary>The leaderboard's prize pool and the player's place.</summary>
public sealed class CookingMasterData : RankPush
{
    CookingMasterData() : base("cookingMaster", CookingMsg.Ranks) { }

    public static CookingMasterData Instance => Singleton<CookingMasterData>.getInstance();
}
