/*
 * Makes a machine's card follow membership instead of the player's level, and closes the lounge on
 * the way to the machine.
 */
using Game.Lobby;
using Game.Slots.Data;

namespace Events.WinnerClub;

/// <summary>A club machine's card: open to members of any level, and to nobody else.</summary>
public sealed class WinnerClubCardContainer : CardContainerNew
{
    static WinnerClubManager Club => WinnerClubManager.Instance;

    /// <summary>
    /// A guest gets NeedUnlock whatever the base says. For a member, NeedUnlock and EarlyAccess
    /// become Ready and other states stay.
    /// </summary>
    protected override MachineState State => !WinnerClubManager.IsHaveWinnerClubMemeber() ? MachineState.NeedUnlock
        : base.State is MachineState.NeedUnlock or MachineState.EarlyAccess ? MachineState.Ready : base.State;

    protected override string LockWords => "CLUB CARD";

    protected override bool EntersClub => true;

    protected override string LasPlayedMachineConfigName() => Club.GetLastMachineName();

    protected override void GoToScene()
    {
        // This message also clears the lounge's way back, which would otherwise run on closing.
        Stage.Bus.Send(WinnerClubMainDialog.CloseMianDialog);
        // A tap on the machine being played only closes the lounge.
        if (!Club.IsWinnerClubMachine || machineConfig!.name != Club.GetLastMachineName()) base.GoToScene();
    }
}
