namespace Game.Account;

/// <summary>
/// The player as the game sees them, and the only way to change their coins and gems. Changes count at once; the record
/// of the server's next reply replaces them.
/// </summary>
public sealed partial class UserProfile
{
    public const string JkptWin_Key = "JkptWin", SoundEnabled_Key = "SoundEnabled", HOURLY_BONUS = "HourlyBonus",
    USER_LOCAL_DATA = "userLocalData",
        lvUp_Key = "lvUp", lvUpBonus_Key = "lvUpBonus", pigBankDataMsg = "pigBankDataMsg";

    /// <summary>Null until the server has told of the piggy bank.</summary>
    public PigBankData? pigBankData { get; set; }

    const string SpinCountKey = "SpinCount", VipLevelUpKey = "VipLevelUp";
    public const string CoinsShownMsg = "OnBlanceChangeForDisPlay", GemsShownMsg = "OnGemsChangeForDisPlay";

    UserProfile()
    {
        // It brings records that a killed game had no time to save.
        _ = BalanceOutbox.Instance;
        userLocalData = SharedPrefs.LoadDecrypt<UserLocalData>(USER_LOCAL_DATA);
        spinCount = SharedPrefs.GetLong(SpinCountKey);
    }

    public static UserProfile Instance => Singleton<UserProfile>.getInstance(needClear: false);
    public static UserProfile GetInstance() => Instance;

    /// <summary>While machines are tried out: balances change without a word to the server.</summary>
    public bool MachineTestModle { get; set; }

    public UserLocalData userLocalData { get; }

    /// <summary>Spins that were paid for.</summary>
    public long spinCount { get; set; }

    /// <summary>Days since registration, at sign-up.</summary>
    public float loginDay { get; set; }

    /// <summary>
    /// A rise of the VIP level is still to be shown, if need be in a later run. It isn't in the local record, which a
    /// killed machine puts back to its last spin.
    /// </summary>
    public bool vipLevelUp
    {
        get => SharedPrefs.GetInt(VipLevelUpKey) != 0;
        set
        {
            if (value == vipLevelUp) return;
            SharedPrefs.SetInt(VipLevelUpKey, value ? 1 : 0);
            SharedPrefs.Save();
        }
    }

    public Player getPlayer() => AccountManager.Instance.player;

    public long coin { get => getPlayer().coin; set => SetBalance(value); }
    public long gems { get => getPlayer().gems; set => SetGems(value); }
    public int lv { get => getPlayer().lv; set => getPlayer().lv = value; }
    public double exp { get => getPlayer().exp; set => getPlayer().exp = value; }
    public string name { get => getPlayer().name; set => getPlayer().name = value; }
    public string avatar { get => getPlayer().avatar; set => getPlayer().avatar = value; }
    public string avatarFrame { get => getPlayer().avatarFrame; set => getPlayer().avatarFrame = value; }
    public int continuous { get => getPlayer().continuous; set => getPlayer().continuous = value; }
    public int vipPoint { get => getPlayer().totalVipScore; set => getPlayer().totalVipScore = value; }
    public long lastLoginTime => getPlayer().lastLoginTime;
    public int winnerClubPoint => getPlayer().winnerClubPoint;

    /// <summary>Raised and capped by what VIP features say; writing sets the record itself.</summary>
    public int vipLevel { get => VipLevelRule(getPlayer().vipLv); set => getPlayer().vipLv = value; }

    /// <summary>Without the one that is only lent.</summary>
    public int ownVipLevel => getPlayer().vipLv;

    /// <summary>Turns the record's VIP level into the one that counts. Set by the VIP feature.</summary>
    public static Func<int, int> VipLevelRule { get; set; } = level => level;

    /// <summary>The remembered bet.</summary>
    public long currentBetNumber
    {
        get => userLocalData.currentBetNumber == 0
            ? userLocalData.currentBetNumber = 1000 : userLocalData.currentBetNumber;
        set => userLocalData.currentBetNumber = value;
    }

    public long timelyBonus => GroupConfig.levelData.hcoin;

    public float GetCurrentLevelPercent() => (float)(exp / GroupConfig.levelData.exp);
    public double GetCurrentLevelRequireExp() => GroupConfig.levelData.exp - exp;
    public bool CheckUserLv(int level) => lv >= level;

    public bool EnableSound { get => IsOn(SoundEnabled_Key); set => Switch(SoundEnabled_Key, value); }
    public bool ShowJkptWin { get => IsOn(JkptWin_Key); set => Switch(JkptWin_Key, value); }

    public bool hasGrantWelcomeBonus { get => userLocalData.hasGrantWelcomeBonus; set =>
        userLocalData.hasGrantWelcomeBonus = value; }
    public bool NOFirstEnterMachine { get => userLocalData.NOFirstEnterMachine; set =>
        userLocalData.NOFirstEnterMachine = value; }
    public int AdShowCount { get => userLocalData.AdShowCount; set => userLocalData.AdShowCount = value; }
    public int LoginCount { get => userLocalData.LoginCount; set => userLocalData.LoginCount = value; }
    public int BuyCount { get => userLocalData.BuyCount; set => userLocalData.BuyCount = value; }
    public bool Buy_19_99_More { get => userLocalData.Buy_19_99_More; set => userLocalData.Buy_19_99_More = value; }
    public bool Has_Stay_Shop_15 { get => userLocalData.Has_Stay_Shop_15; set =>
        userLocalData.Has_Stay_Shop_15 = value; }
    public bool Has_Stay_Shop_30 { get => userLocalData.Has_Stay_Shop_30; set =>
        userLocalData.Has_Stay_Shop_30 = value; }

    public void GrantWelcomeBonus()
    {
        hasGrantWelcomeBonus = true;
        Save();
        SharedPrefs.Save();
    }

    /// <summary>Reports the first exit from a machine.</summary>
    public void CheckNOFirstEnterMachine()
    {
        if (NOFirstEnterMachine) return;
        NOFirstEnterMachine = true;
        ThirdPartyTraceManager.Instance.FIRST_EXIT_MACHINE_Trace();
    }

    static bool IsOn(string key) => SharedPrefs.GetInt(key, 1) != 0;

    /// <summary>Saved at once: Windows, when it shuts down, ends the game without a word.</summary>
    static void Switch(string key, bool on)
    {
        SharedPrefs.SetInt(key, on ? 1 : 0);
        SharedPrefs.Save();
    }

    /// <summary>Hands the local record to the store, which reaches the disk when the game rests.</summary>
    public void Save()
    {
        SharedPrefs.SetEncrypt(USER_LOCAL_DATA, userLocalData);
        SharedPrefs.SetLong(SpinCountKey, spinCount);
    }
}

/// <summary>What only this device keeps about its player.</summary>
public sealed class UserLocalData
{
    public bool hasGrantWelcomeBonus, NOFirstEnterMachine;
    public int AdShowCount, LoginCount, BuyCount;
    public bool Buy_19_99_More;
    public List<object?>? GameNewsDialogNameList;
    public bool Has_Stay_Shop_15, Has_Stay_Shop_30;
    public long currentBetNumber;
}
