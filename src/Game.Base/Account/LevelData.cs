namespace Game.Account;

/// <summary>What the player's level is worth, as the server sends it.</summary>
public sealed class LevelData
{
    public long lv = 1;

    /// <summary>Experience that completes the level.</summary>
    public double exp = 100000;

    /// <summary>Coins of the hourly bonus.</summary>
    public long hcoin = 1000;

    /// <summary>Coins for reaching the level.</summary>
    public long awardcoin = 1000;

    /// <summary>A level-up dialog is due.</summary>
    public bool b;

    /// <summary>Multiplies the shop's coin packages.</summary>
    public long shopfactor = 1;
    public long limit = 15000000;

    /// <summary>Coins of the shop's bonus.</summary>
    public long shopcoin = 20000;

    /// <summary>Coins for a watched video.</summary>
    public long adreward = 5000;
    public long dailyawardbase = 5000;
    public long nextAwardCoin = 5000;

    /// <summary>Where the shop's factor changes next, and to what; 0 for nowhere.</summary>
    public long nextLv, nextShopfactor;
}
