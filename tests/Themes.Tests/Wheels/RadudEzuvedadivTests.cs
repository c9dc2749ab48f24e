/*
 * Tests one machine both in its scene and by its bare rules. The scene test turns the bonus wheel
 * by its button and compares the coins with the wedge the wheel stopped at. The rule tests use a
 * simulator from Stops, whose services must stay in use while it draws, and read the award after
 * each fixed spin.
 */
using Game.Slots.Bonus;

namespace Themes.Tests.Wheels;

public sealed class RadudEzuvedadivTests
{
    [Fact]
    public void The_wheel_turns_once_and_its_wedge_is_paid() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("RadudEzuvedadiv");
        var machine = game.Machine.machineController;
        machine.machineData.Next("Helm;Helm;Helm");
        game.StartSpin();
        game.Until(() => game.Machine.IsInBonusGame);
        var (before, wheel) = (game.Coins, ((WheelBonusGame)machine.bonusGame!).wheelController!);
        game.CloseDialogs();
        game.Click("Upstairs/SpinBtn/SpinBtn");
        Assert.False(wheel.CheckRollState());
        Assert.False(((WheelBonusGame)machine.bonusGame!).spinBtn!.Interactable);
        game.Meet("BonusCashDialog");
        game.FinishSpin(() => game.Coins != before);
        // Wedge values are hundredths of a bet: a wedge of 250 at a bet of 1000 pays 2500.
        Assert.Equal(before + wheel.GetTargetWedgeValue() * game.Machine.currentBetNumber / 100, game.Coins);
    });

    /// <summary>
    /// A reel's text lists its rows from the top, so the first case has its compasses in the middle
    /// row and wins jackpot 0, while the second has them in the top row and wins plain credits. The
    /// highest award is read, as the free rows may win too.
    /// </summary>
    [Theory]
    [InlineData("*,Compass,*", 0, 1000 * 100)]
    [InlineData("Compass,*,*", -1, 10_000)]
    public void The_jackpot_lies_on_the_middle_line_alone(string reel, int jackpot, double credits)
    {
        var machine = Stops.Alone("radud-ezuvedadiv");
        using var use = machine.Services.Use();
        var line = machine.Data.Spin($"{reel};{reel};{reel}").awardResult.GetCoinswin().MaxBy(award => award.v)!;
        Assert.Equal((jackpot, credits), (line.jackpotIndex, line.v));
    }

    /// <summary>
    /// The order of the spins matters, because the machine keeps its state between them. Two maps
    /// give 0 at first; three maps then give 10, and the same two maps give 3 once free spins are
    /// running. The wilds come last because they are checked within those free spins.
    /// </summary>
    [Fact]
    public void Two_maps_count_in_free_spins_only_where_wilds_multiply_and_a_full_hold_pays_alone()
    {
        var machine = Stops.Alone("radud-ezuvedadiv");
        using var use = machine.Services.Use();
        var data = machine.Data;
        const string loot = "Loot,Loot,Loot";
        Assert.Equal(3000, Assert.Single(data.Spin($"{loot};{loot};{loot}").awardResult.awardPayLineInfo).v);
        Assert.Equal(0, data.Spin($"Map;Map;{loot}").awardProcess.wfst);
        Assert.Equal(10, data.Spin("Map;Map;Map").awardProcess.wfst);
        Assert.Equal(3, data.Spin($"Map;Map;{loot}").awardProcess.wfst);
        Assert.All(data.Spin("Wild;Wild;Wild").GetResultByPayLine(0)!,
            wild => Assert.True(data.itemManager.elementInfos[wild].Mutipler > 1));
        Assert.Contains(data.awardResult.awardPayLineInfo, static line => line is { LineIndex: 0, allIsWild: true });
    }
}
