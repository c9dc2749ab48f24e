/*
 * Shows the current room's pool for the current bet, read anew on each jackpot or bet message.
 */
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>What a jackpot is worth that all players share.</summary>
public class SharedJackpotText : Component
{
    /// <summary>0 is the grand one.</summary>
    public int index;

    protected override void Created()
    {
        Listen("JackpotRefresh", Refresh);
        Listen(SlotControllerConstants.OnBetChange, Refresh);
        Listen(SlotControllerConstants.OnInitBet, Refresh);
    }

    void Refresh()
    {
        if (Get<IncreaseText>() is not { } number || JackpotData.Instance.GetCurrentJackpotRoom() is not { } room) return;
        var pool = room.GetServerPoolCoins(UserProfile.Instance.currentBetNumber, index);
        // Only a rise from an amount already shown passes 2, as from 500 to 600; a first value or
        // a fall passes 0.
        number.SetTo(pool, number.display > 0 && pool > number.display ? 2 : 0);
    }
}
