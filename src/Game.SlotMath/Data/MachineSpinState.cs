namespace Game.Slots.Data;

/// <summary>
/// What a machine remembers from spin to spin: bet, free spins, wins and counts. The mathematics reads and writes it;
/// the running machine's state derives from it and adds requests and presentation.
/// </summary>
public class MachineSpinState
{
    /// <summary>The spin's bet.</summary>
    public long currentBetNumber = 1;

    /// <summary>The spin costs nothing: a free spin or a respin.</summary>
    public bool isFreerun;

    /// <summary>Free runs in a row since the last paid spin.</summary>
    public int freespinTimes;

    public int totalFreespinTimes;
    public int freeSpinTriggerTimes;
    public int respinTriggerTimes;
    public int bounsTimes;
    public int freeSpinRetriggerTimes;
    public int totalSpinWithFreespin;

    /// <summary>Bonus games won, by type.</summary>
    public readonly Dictionary<int, int> bonusTriggerTimes = [];

    // Sums of win / bet.
    public double totalWinInFreespin;
    public long totalWinRespin;

    // What this spin won.
    public bool triggerFreeSpin;
    public bool triggerReSpin;
    public bool triggerBonus;
    public bool triggerFeature;
    public int bonusType;

    /// <summary>Respins since the feature was triggered.</summary>
    public int onceRespinTimes;

    public double onceSpinWinCoins;
    public long displayWinCoins;

    /// <summary>This result ends the free spins.</summary>
    public bool exitFreespin;

    public int totalSpinTime;
    public bool hasLevelUp;
    public bool currentIsFreespin;
    public bool currentIsRespin;

    /// <summary>Free spins of the run, and those left.</summary>
    public int totalFreespinTime;

    public int leftFreespinTime;

    public int normalWinTime;
    public int freeRunWinTime;
    public int bigWinTime;
    public int winBigBetTime;
    public double totalWin;
    public double totalCost;
    public int anticipationTriggeredTimes;

    // The spin's balance update is on its way.
    public bool spinConnecting;

    /// <summary>Cells are held for the next spin, and for this one.</summary>
    public bool nextHasLock;

    public bool currentHasLock;

    /// <summary>The symbols shown when free spins were won, to be restored when they end.</summary>
    public List<List<int>> lastReuslt = [];

    private readonly bool[] _tiers = new bool[5];

    public MachineConfig? slotMachineConfig { get; set; }

    /// <summary>What the current spin costs.</summary>
    public long cost { get; protected set; }

    public bool isNiceWin { get => _tiers[0]; set => SetTier(0, value, "NiceWin"); }
    public bool isBigwin { get => _tiers[1]; set => SetTier(1, value, "BigWin"); }
    public bool isMegawin { get => _tiers[2]; set => SetTier(2, value, "MegaWin"); }
    public bool isColossalWin { get => _tiers[3]; set => SetTier(3, value, "ColossalWin"); }
    public bool isUltimateWin { get => _tiers[4]; set => SetTier(4, value, "Ultimatewin"); }

    /// <summary>How the win is shown: from -1 for no dialog and 0 for a nice win to 4 for an ultimate one.</summary>
    public int Tier => Array.LastIndexOf(_tiers, true);

    public bool hasWincoins => onceSpinWinCoins > 0;

    /// <summary>The run hasn't used a spin yet.</summary>
    public bool enterFreespin => totalFreespinTime >= 1 && totalFreespinTime == leftFreespinTime;

    /// <summary>The reel layout whose win tiers count; null without a machine.</summary>
    protected internal virtual MachineSubConfig? Layout { get; set; }

    /// <summary>The big-win tiers count the bonus game's win too.</summary>
    public virtual bool GetisShowBigWinInBonus() => false;

    /// <summary>Sends the spin's statistics apart from a spin.</summary>
    public virtual void AddOtherOneSpinMachineData() { }

    /// <summary>A tier was reached: the app counts its shows.</summary>
    protected virtual void OnTier(string name) { }

    /// <summary>
    /// Before the result is made: decides whether the spin is free, and takes the bet or a free spin.
    /// </summary>
    /// <param name="hitRespin">The last result announced a respin.</param>
    public virtual void ResetOnSpinStart(bool hitRespin)
    {
        cost = 0;
        currentIsRespin = hitRespin;
        currentHasLock = nextHasLock;
        if (!(currentIsFreespin && hitRespin))
        {
            currentIsFreespin = leftFreespinTime > 0;
            if (!hitRespin && leftFreespinTime > 0) leftFreespinTime--;
        }
        isFreerun = hitRespin || currentIsFreespin;
        nextHasLock = hasLevelUp = isBigwin = isMegawin = false;
        onceSpinWinCoins = 0;
        if (isFreerun)
        {
            freespinTimes++;
            totalFreespinTimes++;
        }
        else
        {
            displayWinCoins = 0;
            cost = currentBetNumber;
            totalSpinTime++;
            totalCost += currentBetNumber;
            freespinTimes = 0;
        }
        triggerFeature = triggerFreeSpin = triggerReSpin = triggerBonus = false;
        bonusType = 0;
        spinConnecting = true;
        totalSpinWithFreespin++;
    }

    /// <summary>Starts a run of free spins, or lengthens the running one.</summary>
    public void AddFreeTimes(int addTimes)
    {
        if (addTimes <= 0) return;
        if (currentIsFreespin)
        {
            totalFreespinTime += addTimes;
            leftFreespinTime += addTimes;
            freeSpinRetriggerTimes++;
        }
        else
        {
            totalFreespinTime = leftFreespinTime = addTimes;
            triggerFreeSpin = true;
            freeSpinTriggerTimes++;
        }
    }

    /// <summary>The same for those that are won after the spin was evaluated.</summary>
    public virtual void AddToLastTwoFreespin(int freespinTime) => AddFreeTimes(freespinTime);

    /// <summary>The <see cref="Tier"/> of another win at the same bet.</summary>
    public int TierOf(double winCoins)
    {
        if (Layout is not { } layout) return -1;
        var bets = winCoins / currentBetNumber;
        return bets >= layout.ultimateAnimationTag ? 4 : bets >= layout.colossalAnimationTag ? 3
            : bets >= layout.megaAnimationTag ? 2 : bets >= layout.bigAnimationTag ? 1
            : bets >= layout.niceAnimationTag ? 0 : -1;
    }

    public void CheckBigWin(double winCoins)
    {
        if (Layout == null) return;
        var tier = TierOf(winCoins);
        (isNiceWin, isBigwin, isMegawin, isColossalWin, isUltimateWin) =
            (tier >= 0, tier >= 1, tier >= 2, tier >= 3, tier >= 4);
    }

    /// <summary>Once for each accepted result: counts it, and sees whether free spins begin or end.</summary>
    public virtual void ChangeWinInfo(MachineData machineData)
    {
        var process = machineData.awardProcess;
        if (isBigwin) bigWinTime++;
        if (process.wb)
        {
            bonusTriggerTimes[process.bt] = bonusTriggerTimes.GetValueOrDefault(process.bt) + 1;
            bounsTimes++;
        }
        if (process.RespinsBegin)
        {
            triggerReSpin = true;
            onceRespinTimes = 0;
            respinTriggerTimes++;
        }
        else if (process.InRespins)
        {
            onceRespinTimes++;
        }
        if (onceSpinWinCoins > 0)
        {
            if (isFreerun) freeRunWinTime++;
            else normalWinTime++;
            if (!isFreerun && onceSpinWinCoins >= currentBetNumber) winBigBetTime++;
            totalWin += onceSpinWinCoins;
        }
        if (leftFreespinTime == 0)
        {
            exitFreespin = currentIsFreespin && !process.trs;
        }
        else
        {
            exitFreespin = false;
            if (leftFreespinTime > 0 && !currentIsFreespin)
            {
                lastReuslt = currentIsRespin ? [] : process.getCurrentDisplaySymbols() ?? [];
                process.nwl.Clear();
                process.ntlv.Clear();
                process.ntl.Clear();
                process.lfht = -2;
            }
        }
        triggerBonus = process.wb;
        triggerFeature = process.wb || process.wfst > 0;
        bonusType = process.bt;
    }

    private void SetTier(int tier, bool value, string name)
    {
        _tiers[tier] = value;
        if (value) OnTier(name);
    }
}
