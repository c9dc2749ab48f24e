using Game.Slots.Data;

namespace Game.Slots.Runtime;

public partial class MachineGameState
{
    const string LeagueScore = "brixaLeagueScore";

    /// <summary>What dialogs have counted of the win that is presented; that of a big win goes on from there.</summary>
    public long CountedCoins { get; set; }

    /// <summary>
    /// Credits what was won apart from a spin, tells medals, league and tournament of it, and adds it to the shown win.
    /// Less than a coin is no win.
    /// </summary>
    /// <param name="jackpots">That are in it, perhaps with -1 for none.</param>
    public void CreditBonus(long winCoins, params IEnumerable<int> jackpots)
    {
        // Then the lobby pays it.
        if (!machineController.Exists()) return;
        TakeFromRemainder(winCoins);
        if (winCoins < 1) return;
        var para = ReportCredit(winCoins, jackpots);
        CreateBonusMachineData(para, winCoins);
        SlotServices.Current.Tournaments?.AddPoint(winCoins);
        // A dialog may have counted it already. What the spin itself has won waits for its own presentation.
        ComingCoins.Current.ComingWin = Math.Max(0, ComingCoins.Current.ComingWin);
        Player.IncreaseBalanceAndSendMessage(winCoins, AddCoinType.bonusgame, para);
        Bus.Send(SlotControllerConstants.OnChangeWinText, 1f, displayWinCoins, winCoins, false);
        // The next free spin counts on from here.
        displayWinCoins += winCoins;
    }

    /// <summary>The balance shows what the machine has booked.</summary>
    /// <param name="later">Of that, what it shows only later.</param>
    public void ShowBooked(long later = 0)
    {
        ComingCoins.Current.ComingWin = later;
        Player.JustSendMessage();
    }

    /// <summary>
    /// While a dialog counts a win up, WIN and the balance go with its number. What they have shown before stays.
    /// </summary>
    /// <param name="left">What the dialog still has to count; 0 when its number stands.</param>
    /// <param name="ahead">What it counts before the machine credits it.</param>
    /// <param name="after">What the machine has credited and counts after the dialog.</param>
    /// <param name="untold">
    /// What is counted before the spin's presentation begins: the machine has credited it, but not told WIN.
    /// </param>
    public void CountAlong(long left, long ahead = 0, long after = 0, long untold = 0)
    {
        var coming = left + after - ahead;
        Bus.Send(SlotControllerConstants.WinGoesAlong, displayWinCoins + untold - coming, left > 0);
        ComingCoins.Current.ComingWin = Math.Min(ComingCoins.Current.ComingWin, coming);
        Bus.Send(BalanceText.GoAlongMsg, Player.coin - coming, left > 0);
    }

    /// <summary>What the server is told of coins that are won apart from a spin.</summary>
    /// <param name="jackpots">That are in them.</param>
    public Dict ReportCredit(long winCoins, params IEnumerable<int> jackpots)
    {
        var (para, data) = (Circumstances(), machineController.machineData);
        foreach (var (key, value) in data.ReportCredit(winCoins, jackpots)) para[key] = value;
        para[LeagueScore] = Score(TierOf(winCoins), !data.IsMidRun);
        return para;
    }

    static long Score(int tier, bool counts) => !counts ? 0 : SlotServices.Current.Leagues?.GetSpinScore(
        new MachineSpinState { isBigwin = tier >= 1, isColossalWin = tier >= 3, isUltimateWin = tier >= 4 }) ?? 0;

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
