using Game.Slots.Data;
using Game.Slots.Design;

namespace Game.Slots.Runtime;

// What a spin has won beside its own coins is worked out with the spin and written down with it. When the game ends
// before that was played, the next one pays it: see PlayedOut.
public partial class MachineGameState
{
    readonly List<Remainder.Win> _credits = [];
    Remainder? _remainder;

    // More follows the last spin, if perhaps no coins.
    bool _midway;

    /// <summary>A small machine that plays what the main one has won: its spins pay that off.</summary>
    MachineGameState? Leader => machineController.machineGroupController is { lastMachine: { } main } group
        && group.currentMachine == machineController && main.machineGameState is { spinning: true } leader
        && leader != this ? leader : null;

    /// <summary>So much comes in by itself: once it is written down, it isn't owed any more.</summary>
    public void TakeFromRemainder(long coins)
    {
        if (_credits.Count == 0) return;
        // A game with choices may have brought something else than was foreseen, or the same in another order.
        _credits.Remove(_credits.MinBy(credit => Math.Abs(credit.Coins - coins))!);
        Foresee(coins);
    }

    /// <summary>The result is there, the spin's report not yet.</summary>
    void ForeseeRemainder()
    {
        if (Leader is { } leader)
        {
            leader.TakeFromRemainder((long)onceSpinWinCoins);
            return;
        }
        _credits.Clear();
        _midway = machineController.machineData.HasMore;
        try
        {
            _remainder = MachineSimulator.PlayOut(machineController.dataSwitch,
                currentIsFreespin ? machineController.freespinGame?.awardInfo.v ?? 0 : 0);
            _credits.AddRange(_remainder.Credits);
        }
        catch (Exception e)
        {
            _remainder = null;
            CloudReport.LogCodeException($"{slotMachineConfig!.name} can't be played out:{e}");
        }
        Foresee((long)onceSpinWinCoins);
    }

    /// <summary>All of it has been played.</summary>
    void ForgetRemainder()
    {
        if (_midway) WriteDown();
    }

    /// <summary>
    /// Between two spins the player looks at another bet, or the machine has drawn a new card. Both stay after a kill.
    /// </summary>
    public void NoteProgress()
    {
        if (!Owes && BalanceOutbox.Instance.Owed == 0) WriteDown();
    }

    // Nothing is owed, and no change of the balance comes that would write it down.
    void WriteDown()
    {
        _midway = false;
        _credits.Clear();
        _remainder = Remainder.Nothing;
        Foresee(0);
        BalanceOutbox.Instance.WriteDown();
    }

    // What isn't so goes unsaid: there may be a hundred of them.
    Dict Report(Remainder.Win win)
    {
        var report = new Dict(win.Report.Where(static entry => entry.Value is not (false or 0 or Dict { Count: 0 })));
        if (win.Coins > 0) report["number"] = win.Coins;
        if (Score(win.Tier, win.Scores) is > 0 and var score) report[LeagueScore] = score;
        if (SumsRespins && report.ContainsKey("isRespin")) report["isRespinSum"] = true;
        return report;
    }

    // So many coins come now, and show later.
    void Foresee(long booked)
    {
        // Paid together, they are still wins of their own. Free spins that end without another coin may be a big one.
        var wins = _credits.Concat(_remainder?.Later ?? []).ToList();
        var coins = wins.Sum(static win => win.Coins);
        var para = wins.Count == 0 ? [] : Circumstances();
        if (wins.Count > 0) para["wins"] = wins.ConvertAll(object? (win) => Report(win));
        // With the player's bet: a crash shall not bring back a higher one.
        var hidden = SlotController.Current is { ShowsAll: true } ? 0 : BalanceOutbox.Instance.Unseen;
        BalanceOutbox.Instance.Foresee(coins, hidden + booked, para,
            (_remainder ?? Remainder.Nothing).Records
                .Append(new(UserProfile.USER_LOCAL_DATA, Json.Write(Player.userLocalData))), _midway);
    }
}
