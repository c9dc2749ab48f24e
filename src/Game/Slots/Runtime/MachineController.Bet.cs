namespace Game.Slots.Runtime;

public partial class MachineController
{
    /// <summary>
    /// Plays on at a bet that isn't the player's choice, such as the average of those that have led to free spins, and
    /// shows it. At their end he gets his own back in the same way.
    /// </summary>
    public void PlayAt(long bet)
    {
        machineGameState.currentBetNumber = bet;
        SlotController.Current?.SetCurrentBetNumber(bet);
        Stage.Bus.Send(SlotControllerConstants.SetBetMsg, bet);
    }
}
