using Game.Slots.Data;

namespace Game.Actions.Gifts;

static class MinBetGift
{
    /// <summary>
    /// Where the player sits: the winner club's lowest bet is higher, and the server pays what it is there.
    /// </summary>
    internal static Dict Place() => new()
    {
        ["themeName"] = PlayContext.Current.Machine ?? "Lobby",
        ["isWinnerClub"] = SlotServices.Current.WinnerClub?.IsWinnerClubMachine ?? false,
    };
}
