namespace Events.Tests.Sales;

public sealed class NewMachineTests
{
    [Fact]
    public void Its_notice_leads_into_the_machine_and_only_closes_when_the_player_is_there() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["NewMachine"] }, static game =>
        {
            var machine = Game.Lobby.NewMachineManager.Instance.machineName;
            Play();
            game.Until(() => Game.Platform.PlayContext.Current.Machine == machine);
            game.CloseDialogs();
            var entered = game.Machine;
            Play();
            game.Wait(3);
            Assert.Empty(game.Dialogs);
            Assert.Same(entered, game.Machine);

            void Play()
            {
                game.Do("OpenNewGameReleaseDialog");
                game.Click("NewGameReleaseDialog/ContentPanel/BtnAccept");
            }
        });
}
