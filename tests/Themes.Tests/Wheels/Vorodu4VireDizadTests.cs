/*
 * Tests a machine of several stages, each with its own data and reels. Two tests draw from the
 * stages many times without a scene and hold their returns and their losing streaks within bounds.
 * The third drags a player in the real scene and reads from the club's Group who stands where.
 */
using Engine.Input;
using Game.Slots.Runtime;
using Themes.Wheels.Vorodu4VireDizad;

namespace Themes.Tests.Wheels;

public sealed class Vorodu4VireDizadTests
{
    [Fact]
    public void No_player_returns_more_than_another()
    {
        var machine = Stops.Alone("vorodu4-vire-dizad");
        using var use = machine.Services.Use();
        // ToList keeps the four averages. Left lazy, the sequence would draw 300,000 times per
        // stage again whenever it is read below.
        var returns = ((Vorodu4VireDizadMachineData)machine.Data).Machines.Take(4)
            .Select(stage => (Vorodu4VireDizadSingleMachineData)stage.machineData)
            .Select(stage => Enumerable.Range(0, 300_000).Average(_ => stage.Draw(false))).ToList();
        Assert.All(returns, one => Assert.InRange(one / returns.Average(), 0.95, 1.05));
    }

    [Fact]
    public void Ten_spins_of_any_solo_seldom_win_nothing()
    {
        var machine = Stops.Alone("vorodu4-vire-dizad");
        using var use = machine.Services.Use();
        Assert.All(Enumerable.Range(0, 4), player =>
        {
            // The solos share the last stage, so its machineData is read only after SwitchData has
            // put the player's data there.
            var stage = ((Vorodu4VireDizadMachineData)machine.Data).Machines[^1];
            stage.SwitchData($"Solo{player}", false);
            var solo = (Vorodu4VireDizadSingleMachineData)stage.machineData;
            // Counts the runs of ten draws without a win; a run is left at its first win. Up to
            // 150 in 1000 may be empty.
            var empty = Enumerable.Range(0, 1000).Count(_ => Enumerable.Range(0, 10).All(_ => solo.Draw(false) == 0));
            Assert.InRange(empty, 0, 150);
        });
    }

    [Fact]
    public void A_player_is_dragged_onto_a_stage_while_the_line_up_is_open() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("Vorodu4VireDizad");
        var club = (Vorodu4VireDizadMachineController)game.Machine.machineController;
        var panel = club.Node.GetAbove<SlotConsole>()!.Node.GetBelow<Vorodu4VireDizadSelectGamePanel>()!;
        var drums = panel.Node.Find("Players/Drums")!;
        void Drag() => game.Input.Drag(drums, club.mGameControllers[1].Node.WorldPosition - drums.WorldPosition, 0.2);

        // The line-up is still closed, so this first drag must change nothing.
        Drag();
        Assert.Equal(1, club.Group.TypeAt(1));
        game.Click("Machine/Panel/Select/SelectToggle");
        Drag();
        // The same drag now puts type 3 on stage 1, although stage 3 has it already.
        Assert.Equal([0, 3, 2, 3], club.Group.Playing.Select(club.Group.TypeAt));
        game.StartSpin();
        Assert.False(panel.IsOpen);
        game.FinishSpin();
    });
}
