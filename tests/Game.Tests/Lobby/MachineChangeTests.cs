using Game.Actions;

namespace Game.Tests.Lobby;

public sealed class MachineChangeTests
{
    [Fact]
    public void One_machine_leads_straight_into_another() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("OrchardRiot");
        IMachineOpener.Current.OpenSceneExchange("CloverKettle", new QMAction());
        game.Until(() => game.Scene == "CloverKettle" && game.Dialogs.Count == 0);
        game.Spin();
        Assert.Equal("CloverKettle", game.Machine.slotMachineConfig!.name);
    });
}
