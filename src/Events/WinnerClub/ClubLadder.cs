using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>
/// The club's machines have a ladder of their own, which lifts small bets and may meet an Ultra Bet that nobody has
/// chosen. So after them the player bets as before, or less if he has gone down there; also if the game has ended there.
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
        if (WinnerClubManager.Instance.IsWinnerClubMachine || Services.Store.GetLong(Before) is not (> 0 and var before))
            return;
        Services.Store.DeleteKey(Before);
        // An Ultra Bet above the ladder is played as it is. Any other bet has been moved onto it.
        var (ladder, player) = (BetConfig.GetInstance(), Services.Player);
        var moved = before > ladder.Range(club: true).Most ? before : ladder.Nearest(before, club: true);
        if (player.currentBetNumber >= moved) player.currentBetNumber = before;
    }
}
