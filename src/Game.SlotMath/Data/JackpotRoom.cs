namespace Game.Slots.Data;

/// <summary>The server's pools of one machine, by jackpot.</summary>
public sealed class JackpotServerData(string? name = null, List<object?>? prizePool = null)
{
    public readonly string? name = name;
    public readonly List<object?>? prizePool = prizePool;

    public long GetPool(int index) =>
        prizePool != null && index >= 0 && index < prizePool.Count ? Utilities.CastValueLong(prizePool[index]) : 0;
}

/// <summary>
/// The jackpots of one machine: what the server configures, the pools it pushes, and the pay table's rules, whose pools
/// grow with the bet. A machine has jackpots only once a push has named its pools.
/// </summary>
public sealed class JackpotRoom(string machineName)
{
    public readonly string machineName = machineName;
    public readonly List<JackpotLevelData> jackpotLevelDataList = [];

    /// <summary>The pay table's rules, by jackpot.</summary>
    public readonly List<PaytableJackpotElement> jackpotElements = [];

    private JackpotServerData? _waiting;
    private bool _stands;

    public JackpotServerData jackpotServerData { get; private set; } = new();

    private JackpotLevelData? Grand => jackpotLevelDataList.Count > 0 ? jackpotLevelDataList[0] : null;

    public bool HasJackPot() => jackpotServerData.prizePool?.Count > 0;

    /// <summary>All players share the jackpot.</summary>
    public bool isBackEndJackport() => HasJackPot() && Grand is { backend: true };

    public bool isLocalJackport() => HasJackPot() && Grand is { backend: false };

    /// <summary>With at least two jackpots: what the steering of spins asks.</summary>
    public bool isLocalJackport2() => isLocalJackport() && jackpotLevelDataList.Count >= 2;

    public bool OpenBetSelect() => Grand is { BetSelect: true };
    public List<JackpotLevelData> GetJackpotLevelDataList() => jackpotLevelDataList;

    /// <summary>Takes the pools that were pushed; during a spin they wait for its end.</summary>
    public void SetJackpotServerData(JackpotServerData jackpotServerData)
    {
        if (_stands) _waiting = jackpotServerData;
        else this.jackpotServerData = jackpotServerData;
    }

    public long GetServerAddPoolCoins(int index) => jackpotServerData.GetPool(index);

    /// <summary>What a shared jackpot is worth.</summary>
    public long GetServerPoolCoins(long bet, int index) =>
        index >= 0 && index < jackpotLevelDataList.Count
            ? jackpotLevelDataList[index].GetJackpotLevelPrize(bet, GetServerAddPoolCoins(index)) : 0;

    /// <summary>What a local jackpot is worth as an award: credits times the bet.</summary>
    public long GetPoolCoins(int index, int coins, long currentBet) =>
        OrMapping(GetServerAddPoolCoins(index) * coins, GetJackpotElement(index)?.GetpoolByIndex(index, currentBet),
            index, currentBet);

    /// <summary>What a local jackpot is worth in coins.</summary>
    public long GetPoolCoins_WithoutCoins(int index, int coins, long currentBet) =>
        OrMapping(GetServerAddPoolCoins(index),
            GetJackpotElement(index)?.GetpoolByIndexWithoutCoins(index, currentBet, coins), index, currentBet);

    /// <summary>The pay table's part alone.</summary>
    public long GetPoolCoins(int index, long currentBet) =>
        (long)(GetJackpotElement(index)?.GetpoolByIndex(index, currentBet) ?? 0);

    /// <summary>Takes the jackpot rules of the data set in play.</summary>
    public void Init(Paytable payTable)
    {
        jackpotElements.Clear();
        while (payTable.GetJackpotElement(jackpotElements.Count) is { } element) jackpotElements.Add(element);
    }

    /// <summary>Tells the rules the machine's bet and its credits per bet.</summary>
    public void OnBetChanged(long currentBetNumber, float coins)
    {
        foreach (var element in jackpotElements)
        {
            element.bet = currentBetNumber;
            element.coins = coins;
        }
    }

    /// <summary>
    /// Before a draw. From here on the machine's own pools stand: what is shown, drawn and paid is one amount, however
    /// long the win takes.
    /// </summary>
    public void OnSpin()
    {
        OnSpinEnd();
        _stands = !isBackEndJackport();
    }

    /// <summary>All that the spin has won is paid. True when the pools have changed meanwhile.</summary>
    public bool OnSpinEnd()
    {
        _stands = false;
        if (_waiting is not { } pools) return false;
        (jackpotServerData, _waiting) = (pools, null);
        return true;
    }

    public PaytableJackpotElement? GetJackpotElement(int index) =>
        index >= 0 && index < jackpotElements.Count ? jackpotElements[index] : null;
    public bool GetEnable(int index) => GetJackpotElement(index)?.GetEnableByIndex(index) ?? false;
    public bool GetEnableByMiniBetAndShiftBet(int index) =>
        GetJackpotElement(index)?.GetEnableByMiniBetAndShiftBet(index) ?? false;

    /// <summary>The bet is too low for what the server has added: whoever wins it leaves that in the pool.</summary>
    public bool KeepsPool(int index) =>
        GetJackpotElement(index) is { } rule && rule.GetEnableBoth(index) != -1 && !GetEnableByMiniBetAndShiftBet(index);

    public long GetMiniBetByIndex(int index) => GetJackpotElement(index)?.GetMiniBetByIndex(index) ?? 0;
    public long GetBetByIndex(int index) => GetJackpotElement(index)?.GetLeastBet(index) ?? 0;

    /// <summary>The first jackpot that is on at this bet, or -1.</summary>
    public int GetEnableJackpotIndexByMiniBetAndMiniShift()
    {
        for (var i = 0; i < jackpotElements.Count; i++)
            if (GetEnableByMiniBetAndShiftBet(i)) return i;
        return -1;
    }

    // An empty pool is worth the mapping's part of a bet.
    private static long OrMapping(long server, double? local, int index, long currentBet)
    {
        var pool = local == null ? server : (long)(server + local.Value);
        return pool > 0 ? pool : Mapped(index, currentBet);
    }

    public static long Mapped(int index, long currentBet) => currentBet.Times(
        DictionaryUtil.GetFloatValue(SlotServices.Current.GroupConfig, 0.5f, "JackpotMaping",
            FormattableString.Invariant($"{index}")));
}
