using Game.Slots.Data;

namespace Game.Slots.Runtime;

public partial class MachineGameState
{
    /// <summary>What dialogs have counted of the win that is presented; that of a big win goes on from there.</summary>
    public long CountedCoins { get; set; }

    /// <summary>
    /// Credits what was won apart from a spin, tells medals, league and tournament of it, and adds it to the shown win.
    /// Less than a coin is no win.
    /// </summary>
    /// <param name="more">Adds to what the server is told.</param>
    public void CreditBonus(long winCoins, Action<Dict>? more = null)
    {
        // Then the lobby pays it.
        if (!machineController.Exists()) return;
        TakeFromRemainder(winCoins);
        if (winCoins < 1) return;
        var (bets, services) = (BetConfig.GetInstance(), SlotServices.Current);
        var para = new Dict
        {
            ["themeName"] = slotMachineConfig!.name, ["bet"] = currentBetNumber,
            ["betIndex"] = bets.GetCurrentBetIndex(),
            ["betMaxIndex"] = bets.GetMaxIndexForCurrentLevel(), ["maxbet"] = bets.GetMaxBetForCurrentLevel(),
            ["brixaLeagueScore"] = LeagueScore(winCoins),
            ["isQuest"] = services.Quests?.IsDoingQuestGameTask ?? false,
            ["isBigwin"] = IsBig(winCoins), ["isMegawin"] = IsMega(winCoins),
            ["isFreespin"] = machineController.machineData.CreditsJoinFreeSpins,
            ["isBrixaQuest"] = services.Quests?.IsDoingBrixaQuestTask ?? false,
        };
        more?.Invoke(para);
        CreateBonusMachineData(para, winCoins);
        services.Tournaments?.AddPoint(winCoins);
        Player.IncreaseBalanceAndSendMessage(winCoins, AddCoinType.bonusgame, para);
        Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, displayWinCoins, winCoins, false);
        // The next free spin counts on from here.
        displayWinCoins += winCoins;
    }

    /// <summary>
    /// While a dialog counts a win up, WIN and the balance go with its number. What they have shown before stays.
    /// </summary>
    /// <param name="left">What the dialog still has to count; 0 when its number stands.</param>
    /// <param name="later">
    /// What the dialog counts ahead of its credit; below 0, what the machine has credited and counts after the dialog.
    /// </param>
    /// <param name="untold">
    /// What is counted before the spin's presentation begins: the machine has credited it, but not told WIN.
    /// </param>
    public void CountAlong(long left, long later = 0, long untold = 0)
    {
        Bus.Send(SlotControllerConstants.WinGoesAlong, displayWinCoins + untold + later - left, left > 0);
        Bus.Send(BalanceText.GoAlongMsg, Player.coin + later - left, left > 0);
    }

    /// <summary>Whether so much, won apart from a spin, is a big win.</summary>
    public bool IsBig(long winCoins) => TierOf(winCoins) >= 1;

    /// <summary>The same for a mega win.</summary>
    public bool IsMega(long winCoins) => TierOf(winCoins) >= 2;

    /// <summary>What the league counts for a win apart from a spin.</summary>
    public long LeagueScore(long winCoins) => Score(Apart(winCoins));

    Remainder.Win Apart(long winCoins)
    {
        var data = machineController.machineData;
        return new(winCoins, TierOf(winCoins), !data.IsMidRun, data.CreditsJoinFreeSpins);
    }

    static long Score(Remainder.Win win) => !win.Scores ? 0 : SlotServices.Current.Leagues?.GetSpinScore(
        new MachineSpinState
        {
            isBigwin = win.Tier >= 1, isColossalWin = win.Tier >= 3, isUltimateWin = win.Tier >= 4,
        }) ?? 0;

    /// <summary>Tells the server which feature the player has chosen; tasks count it as won.</summary>
    public void ReportChoice(bool freeSpins, bool respins)
    {
        var para = new Dict
        {
            ["isQuest"] = SlotServices.Current.Quests?.IsDoingQuestGameTask ?? false,
            ["triggerFreeSpin"] = freeSpins, ["triggerReSpin"] = respins, ["themeName"] = slotMachineConfig!.name,
        };
        Player.IncreaseBalance(0, AddCoinType.selectBonus, para, false, new RequestCallback((reply, ok) =>
        {
            if (ok && reply != null) SpinHooks.ChoiceAnswered.Run(reply);
        }));
    }
}
