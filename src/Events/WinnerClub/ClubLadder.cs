using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>
/// The club's machines have a ladder of their own, which lifts small bets and may meet an Ultra Bet that nobody has
/// chosen. So after them the player bets as before, or less if he has gone down there. It is the same when the game has
/// ended there.
/// </summary>
static class ClubLadder
{
    const string Before = "WinnerClubBet";

    static SlotServices Services => SlotServices.Current;

    /// <summary>Before the first of the club's machines.</summary>
    internal static void Enter() => Services.Store.SetLong(Before, Services.Player.currentBetNumber);

    /// <summary>Outside the club's machines.</summary>
    internal static void Leave()
    {
        if (WinnerClubManager.Instance.IsWinnerClubMachine) return;
        if (Services.Store.GetLong(Before) is not (> 0 and var before)) return;
        Services.Store.DeleteKey(Before);
        // The ladder may have taken an Ultra Bet down to its nearest step; one above it is played as it is.
        var (ladder, player) = (BetConfig.GetInstance(), Services.Player);
        var least = before > ladder.Range(club: true).Most
            ? before : Math.Min(before, ladder.Nearest(before, club: true));
        if (player.currentBetNumber >= least) player.currentBetNumber = before;
    }
}
