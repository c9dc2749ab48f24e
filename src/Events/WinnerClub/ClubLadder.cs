using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>
/// The ladder of the club's machines may go as far as the player's Ultra Bet. Who has climbed it hasn't chosen that, and
/// bets no more elsewhere than others do, even if the game has ended there.
/// </summary>
static class ClubLadder
{
    const string Climbed = "WinnerClubBet";

    static SlotServices Services => SlotServices.Current;

    static bool IsUltra => UltraBetManager.Instance.CheckSpinIsUseUltraBet();

    /// <summary>Notes the bet in a club machine. One that is already the Ultra Bet there was chosen.</summary>
    internal static void Keep()
    {
        if (!WinnerClubManager.Instance.IsWinnerClubMachine) return;
        if (IsUltra) Services.Store.DeleteKey(Climbed);
        else Services.Store.SetLong(Climbed, Services.Player.currentBetNumber);
    }

    /// <summary>Outside the club's machines.</summary>
    internal static void Leave()
    {
        if (WinnerClubManager.Instance.IsWinnerClubMachine) return;
        if (Services.Store.GetLong(Climbed) == Services.Player.currentBetNumber && IsUltra)
            Services.Player.currentBetNumber = BetConfig.GetInstance().GetUsualMaxBet();
        Services.Store.DeleteKey(Climbed);
    }
}
