/*
 * Checks rules of the link machines' award data without a stage. One test spins a machine alone
 * with chosen stops; the others fill a post-game award by hand, call DealData and read the cells
 * it changed.
 */
using Game.Slots.Data;
using Themes.Links;

namespace Themes.Tests.Links;

public sealed class LinkRulesTests
{
    [Fact]
    public void A_won_jar_stays_full_until_it_is_credited()
    {
        var machine = Stops.Alone("roduz-uduv");
        using var use = machine.Services.Use();
        // The first spin's result is cast and spun again, so both spins work on one machine's
        // jars. The jar must still hold its coins after the win, and EmptyWonJars must clear both
        // coins and life.
        var data = (RoduzUduvMachineData)machine.Data.Spin("*,Candy1,*; *,Topaz,*; *,Jade,*")
            .Spin("*,Gummy,*; *,Topaz,*; *,Jade,*");
        Assert.True(data.awardProcess.wb);
        Assert.NotEmpty(data.Jar(0));
        data.EmptyWonJars();
        Assert.Equal((0, 0), (data.Jar(0).Count, data.Life(0)));
    }

    [Theory, InlineData(3, "0 4 6"), InlineData(8, "5 7")]
    public void A_level_up_candy_reaches_only_its_neighbours(int cell, string raised)
    {
        // Keys 0 to 8 form a three by three grid. Cell 3 lies on an edge and raises 0, 4 and 6;
        // cell 8 is a corner and raises 5 and 7, with no wrapping round.
        var award = new RoduzUduvPostGameAward { ns = [$"{cell}"] };
        for (var i = 0; i < 9; i++)
            award.its[$"{i}"] = new() { i = i == cell ? RoduzUduvPostGameAward.LevelUp : LinkPostGameAward.Cash };
        award.DealData();
        Assert.Equal(raised, string.Join(' ', award.its.Where(c => c.Value.rs.Count > 0).Select(c => c.Key)));
    }

    [Fact]
    public void Of_two_new_adders_only_the_higher_raises_the_other()
    {
        const int Adder = VivizEvivPostGameAward.Adder;
        var award = new VivizEvivPostGameAward { ns = ["1", "4"] };
        // The plain 5 gets both adders: 5 + 10 + 100 = 115. The adder of 10 gets the 100, but
        // passes on its old 10, not 110. The cell of kind 3 stays at 0.
        foreach (var (key, kind, value) in new[] { ("0", -1, 5), ("1", Adder, 10), ("4", Adder, 100), ("5", 3, 0) })
            award.its[key] = new() { i = kind, v = value };
        award.DealData();
        Assert.Equal([115, 110, 100, 0], award.its.Values.Select(cell => (int)cell.v));
    }
}
