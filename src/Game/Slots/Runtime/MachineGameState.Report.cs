using System.Globalization;
using Game.Audio;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public partial class MachineGameState
{
    // The reels wait so long for the spin's answer before the player hears of it.
    const double Patience = 35;

    string _report = "";
    double _late;

    /// <summary>The result is there: takes the bet and tells the server what the spin costs and wins.</summary>
    public void InitParameter()
    {
        spinning = true;
        CountedCoins = 0;
        if (Tier is >= 0 and var tier) AudioManager.Instance.Prepare(Tiers[tier].Sound);
        if (!addLastWinCoinsToDisplay && !isFreerun)
            Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, 0L, 0L, false);
        Bus.Send(SlotControllerConstants.OnSpinStart);
        Bus.Send(SlotControllerConstants.DisactiveButtons);
        var para = Report();
        if (cost != 0)
        {
            // What was won before is over, whether or not the machine has shown all of it.
            ComingCoins.Current.ComingWin = 0;
            Player.IncreaseBalanceLocalAndSendMessage(-cost);
            SpinHooks.Paying.Run(new(this, para));
        }
        para[slotMachineConfig!.name] = machineController.machineData.GetOneSpinMachineData();
        para[Envelope.RequestId] = _report = Guid.NewGuid().ToString("N");
        ForeseeRemainder();
        // The win is in the balance from here on, but isn't shown before the machine presents it.
        Player.IncreaseBalance((long)onceSpinWinCoins, AddCoinType.spin, para, false, new RequestCallback((_, ok) =>
        {
            if (ok) TraceSpin();
        }));
        ComingCoins.Current.ComingWin += (long)onceSpinWinCoins;
    }

    /// <summary>Whether this reported the spin that runs: answers to old ones may come late.</summary>
    public bool IsReport(BaseRequest request) => request.Id == _report;

    /// <summary>The answer to the spin has come.</summary>
    internal void TakeLevelUp(bool levelUp, long bonus, int levels)
    {
        hasLevelUp = levelUp;
        LevelUps = levels;
        levelUpBonus = bonus;
    }

    /// <summary>
    /// Pays the coins of the level-up that was shown. The server has booked them already; whoever shows them first
    /// calls this, later calls pay nothing.
    /// </summary>
    /// <param name="fly">Coins fly to the balance, which counts when they land.</param>
    public void PayLevelUpBonus(bool fly = false)
    {
        levelUpBonus = 0;
        ComingCoins.Current.PayUnpaid(fly);
    }

    /// <summary>While the reels wait for the answer.</summary>
    /// <param name="waited">Seconds so far.</param>
    internal void CheckLate(double waited)
    {
        if (waited - _late <= Patience) return;
        _late = waited;
        INotices.Current.OpenNetworkError(null);
    }

    public override void AddOtherOneSpinMachineData()
    {
        var bets = BetConfig.GetInstance();
        var record = machineController.machineData.GetOneSpinMachineData();
        var para = new Dict
        {
            ["themeName"] = slotMachineConfig!.name, ["betIndex"] = bets.GetCurrentBetIndex(),
            ["betMaxIndex"] = bets.GetMaxIndexForCurrentLevel(),
            [slotMachineConfig.name] = record,
        };
        DebuggerUtil.Log(Json.Write(record));
        Player.IncreaseBalance(0, AddCoinType.otherSpin, para, true);
    }

    public bool CreateBonusMachineData(Dict para, long win) =>
        machineController.machineData.CreateBonusMachineData(para, win);

    /// <summary>The screen shows all that respins win as one win.</summary>
    bool SumsRespins => machineController.featureGame is Respins.LockIndepRepinFeatureGame;

    /// <summary>What the server is told of every win.</summary>
    Dict Circumstances()
    {
        var (bets, services) = (BetConfig.GetInstance(), SlotServices.Current);
        return new Dict
        {
            ["themeName"] = slotMachineConfig!.name, ["bet"] = currentBetNumber,
            ["maxbet"] = bets.GetMaxBetForCurrentLevel(),
            ["betIndex"] = bets.GetCurrentBetIndex(), ["betMaxIndex"] = bets.GetMaxIndexForCurrentLevel(),
            ["isQuest"] = services.Quests?.IsDoingQuestGameTask ?? false,
            ["isBrixaQuest"] = services.Quests?.IsDoingBrixaQuestTask ?? false,
            ["isWinnerClub"] = services.WinnerClub?.IsWinnerClubMachine ?? false,
        };
    }

    Dict Report()
    {
        var para = Circumstances();
        foreach (var (key, value) in machineController.machineData.ReportSpin()) para[key] = value;
        para["minbet"] = BetConfig.GetInstance().GetMinBet();
        para["atAverageBet"] = currentBetNumber != Player.currentBetNumber;
        para["isRespinSum"] = Leader != null || currentIsRespin && SumsRespins;
        // The event that this belongs to writes what holds.
        para["IsCheckHistoryDiamond"] = false;
        para["ultraBet"] = SlotServices.Current.UltraBet.CheckSpinIsUseUltraBet();
        para["LuckyFlag"] = slotMachineConfig!.LuckyFlag;
        SpinHooks.Reporting.Run(new(this, para));
        return para;
    }

    void TraceSpin() => ThirdPartyTraceManager.Instance.TraceKeyEvent("T0_Spin", new Dictionary<string, string>
    {
        ["G"] = slotMachineConfig!.name, ["L"] = Text(Player.lv), ["R"] = Text((long)onceSpinWinCoins),
        ["C"] = Text(cost), ["TYPE"] = isFreerun ? "free" : "spin",
        ["TOTAL_SPIN_TIMES"] = Text(Player.spinCount), ["AFTER_MONEY"] = Text(Player.coin),
        ["U"] = AccountManager.Instance.uid,
    });

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
