/*
 * Follows a new machine from its early access to the time when it's open to all. The tests compare
 * the machine's name and state before and after restarts some days apart, and enter it through its
 * offer, its lobby card or its notice. Having entered once must be enough to keep it open.
 */
using Game.Slots.Data;

namespace Events.Tests.Sales;

public sealed class NewMachineTests
{
    [Fact]
    public void It_joins_the_lobby_with_its_first_round_and_stays_open() => PlayedGame.Run(
        Seat.Newcomer with { Level = 5, Coins = 1_000_000 }, static game =>
        {
            // The names are copied as strings before the restart, so the new machine can be told
            // from those already there.
            var before = DataConfigManager.GetInstance().slotOrderMachineConfigs.ConvertAll(static m => m.name);
            game.Restart(days: 20.5);
            game.CloseDialogs();
            var name = Game.Lobby.NewMachineManager.Instance.machineName;
            Assert.DoesNotContain(name, before);
            Assert.Equal(MachineState.EarlyAccess, State());
            Assert.Equal("GET IT", game.Text("AdMachine/Play"));
            game.Click("AdMachine");
            game.Meet("OneTimeOfferDialog");
            // Who has got in, by whatever way, isn't shut out again.
            game.Enter(name);
            game.Spin();
            game.GoToLobby();
            Assert.Equal(MachineState.Ready, State());

            // The days add up: the second look comes 28 days after the visit, not 25.
            foreach (var days in new[] { 3, 25 })
            {
                game.Restart(days);
                Assert.Equal("", Game.Lobby.NewMachineManager.Instance.machineName);
                Assert.Equal(MachineState.Ready, State());
            }

            // Looks the machine up anew at each call, so after a restart it reads the
            // configuration of that run. It gives null when no machine has the name, which fails
            // each comparison here.
            MachineState? State() =>
                DataConfigManager.GetInstance().slotOrderMachineConfigs.Find(m => m.name == name)?.currentState;
        });

    /// <summary>"Be among the first to play it" holds also for who closes the notice and goes to the card.</summary>
    [Fact]
    public void It_is_announced_when_it_is_no_longer_for_sale() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["NewMachine"] }, static game =>
        {
            var machine = Game.Lobby.NewMachineManager.Instance.machineName;
            // The notice must not have come while the machine is still on offer; two days later it
            // must.
            Assert.DoesNotContain("NewGameReleaseDialog", game.Met);
            game.Restart(days: 2);
            game.Meet("NewGameReleaseDialog");
            game.CloseDialogs();
            game.Click(machine);
            game.Until(() => Game.Platform.PlayContext.Current.Machine == machine);
        });

    [Fact]
    public void Its_notice_opens_the_machine_for_good_and_only_closes_when_the_player_is_there() => PlayedGame.Run(
        Seat.Seasoned with { Events = ["NewMachine"] }, static game =>
        {
            var machine = Game.Lobby.NewMachineManager.Instance.machineName;
            Play();
            game.Until(() => Game.Platform.PlayContext.Current.Machine == machine);
            game.CloseDialogs();
            // Kept to compare by reference: the second Play may only close the notice, and
            // entering again would give another machine object.
            var entered = game.Machine;
            Play();
            game.Wait(3);
            Assert.Empty(game.Dialogs);
            Assert.Same(entered, game.Machine);
            // Nobody is shut out of where he has been, though he hasn't spun.
            game.GoToLobby();
            Assert.False(game.Shows(machine + "/EarlyAccess"));
            game.Click(machine);
            game.Until(() => Game.Platform.PlayContext.Current.Machine == machine);

            void Play()
            {
                game.Do("OpenNewGameReleaseDialog");
                game.Click("NewGameReleaseDialog/ContentPanel/BtnAccept");
            }
        });
}
