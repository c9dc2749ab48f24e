using Game.Actions;
using Game.Core;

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

    [Fact]
    public void A_link_puts_its_machine_first_and_unlocks_it_in_the_lobby_that_it_opens() => PlayedGame.Run(
        Seat.Newcomer, static game =>
        {
            QMCross.ExeDeeplink("brixa://lobby?adtheme=rodido");
            game.Step();
            game.Click("Rodido");
            game.Until(() => game.Scene == "Rodido");
        });
}
