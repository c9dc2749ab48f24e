namespace Game.Slots.Data;

/// <summary>What the mathematics reads and writes of the player.</summary>
public class SlotPlayer
{
    public virtual int lv { get; set; } = 1;
    public virtual long coin { get; set; }
    public virtual long currentBetNumber { get; set; } = 1;
    public virtual string uid { get; set; } = "";

    /// <summary>The player wants to hear of other players' jackpots.</summary>
    public virtual bool ShowJkptWin { get; set; } = true;
}

/// <summary>The device's store, as far as the mathematics uses it.</summary>
public interface ISlotStore
{
    /// <summary>Nobody will read it: progress needn't be written.</summary>
    bool Forgets => false;

    string GetStringDecrypt(string key);
    void SetStringEncrypt(string key, string value);
    long GetLong(string key);
    void SetLong(string key, long value);
    void DeleteKey(string key);
}

public interface IWinnerClub
{
    bool IsWinnerClubMachine { get; }

    /// <summary>Steps added to the highest unlocked bet.</summary>
    int betUpOffet { get; }

    /// <summary>Steps below the highest unlocked bet that can be chosen.</summary>
    int betDownOffet { get; }

    /// <summary>The bet from which spins count; 0 for none.</summary>
    long customBet => 0;

    /// <summary>From which the player takes part.</summary>
    int levelLimit => 0;

    bool IsExpired => false;

    void SetLastMachineName(string name);
}

/// <summary>What the lobby, the resources and the new-machine offer know about a machine.</summary>
public interface IMachineLobby
{
    bool IsNewMachine(string name);
    bool IsHaveNewMachineOffer { get; }

    /// <summary>Starts the downloads of a new machine's lobby material.</summary>
    void LoadNewMachine(string nameToLower);

    bool CheckMachineIsInFavourite(string name);
    bool IsOverVersion(string version);
    bool IsLoading(string bundle);
    bool IsCustomCaching(string bundle);
}

public interface IMedalTasks
{
    /// <summary>Null when the machine has no task.</summary>
    IMachineMedalTask? GetMachineMedalTaskByName(string machineName);

    /// <summary>The current bet counts for medals.</summary>
    bool CheckOpenMachineMedal();

    /// <summary>The player's level is too low for medals.</summary>
    bool CheckLimitLevel();

    /// <summary>The key under which medal data is sent.</summary>
    string GetIndieGame_Key();
}

public interface IMachineMedalTask
{
    bool TaskComplete();
    IEnumerable<IMachineMedalSubTask> SubTasks { get; }
}

public interface IMachineMedalSubTask
{
    int index { get; }
    string taskType { get; }
    string subType { get; }
    int count { get; }
}
