namespace Game.Account;

/// <summary>
/// The server's record of the player. Each reply replaces it as a whole; between replies the game changes it.
/// </summary>
public sealed class Player
{
    /// <summary>Number of the player in event reports.</summary>
    public int sid;
    public int vipLv, vipScore, totalVipScore;
    public int lv = 1;

    /// <summary>Consecutive days.</summary>
    public int continuous;
    public double exp;
    public long coin, gems;

    /// <summary>Unix milliseconds.</summary>
    public long registTime, lastLoadTime, lastLoginTime;
    public string name = "";

    /// <summary>Days away before this visit.</summary>
    public int backday;
    public int winnerClubPoint;
    public string avatar = "", avatarFrame = "";

    /// <summary>
    /// Grows with each record that the server sends, so that a late reply can't bring an old balance back.
    /// </summary>
    public long rev;
}

public enum AccountType { Visitor = 0, Facebook = 1, Apple = 2 }

public sealed class AccountInfo
{
    /// <summary>Id of the login; a guest's is the device's.</summary>
    public string platformId = Platform.Device.Current.Id;
    public Dict platformInfo = [];
    public int id = -1;
    public AccountType accountType;
}
