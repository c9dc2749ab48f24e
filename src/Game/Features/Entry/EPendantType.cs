namespace Game.Features.Entry;

/// <summary>The places of entry buttons. A slot takes every entry whose type contains the slot's name.</summary>
public enum EPendantType
{
    LobbyBottom1, LobbyBottom2, LobbyBottom3, LobbyBottom4, LobbyBottom5, LobbyBottom6,
    PendantMachine1, PendantMachine2, PendantMachine3, PendantMachine4,
    MachineLeftSide, MachineLeftButton, LobbyBottom, LayoutMidMachine_LeftSide, LayoutMidMachine_LeftButton,
}
