using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>
/// The ladder of the club's machines goes further than others, and may meet an Ultra Bet there. What was climbed on it
/// stays in the club, even if the game has ended there; an Ultra Bet that the player has chosen goes on with him.
/// </summary>
static class ClubLadder
{
    const string Before = "WinnerClubBet";

    static SlotServices Services => SlotServices.Current;

    static BetConfig Ladder => BetConfig.GetInstance();

    /// <summary>Before the first of the club's machines: notes the highest bet that is the player's own.</summary>
    internal static void Enter() => Services.Store.SetLong(Before,
        UltraBetManager.Instance.CheckSpinIsUseUltraBet() ? Services.Player.currentBetNumber : Ladder.GetUsualMaxBet());

    /// <summary>Outside the club's machines.</summary>
    internal static void Leave()
    {
        if (WinnerClubManager.Instance.IsWinnerClubMachine || Services.Store.GetLong(Before) is not (> 0 and var before))
            return;
        Services.Store.DeleteKey(Before);
        var (bet, usual, most) = (Services.Player.currentBetNumber, Ladder.GetUsualMaxBet(), Ladder.Range(club: true).Most);
        // Above the club's ladder there is only the Ultra Bet.
        if (bet <= usual || bet > most) return;
        var isKept = before <= most && bet == Ladder.Nearest(before, club: true);
        Services.Player.currentBetNumber = isKept ? before : usual;
    }
}
