/*
 * Checks the twenty-spin cycle in which wilds leave their multipliers on cells. Most tests put
 * counts and cells into the store through Open, play with the simulator and read the store back.
 * The last one plays a real game, where the bet itself changes in mid-cycle.
 */
using Game.Account;
using Game.Slots.Data;
using Game.Slots.Design;
using Support.Machines;
using Themes.Progress;

namespace Themes.Tests.Progress;

public sealed class DeravEvezTests
{
    /// <summary>
    /// Counts maps a bet to its spins; Cells maps a bet to reels, rows and multipliers. Each bet
    /// has a cycle of its own.
    /// </summary>
    const string Cells = DeravEvezMachineData.DeravEvezData, Counts = DeravEvezMachineData.DeravEvezSpinData;

    readonly SlotStore _store = new();

    [Fact]
    public void The_twentieth_spin_is_priced_with_the_stored_wilds_and_the_next_begins_anew()
    {
        // With 19 stored, this spin is the twentieth: it uses the "Twentieth" strips and shows the
        // stored 3 and 10 as symbols 7 and 0. The count rises by one despite twenty thrown-away
        // draws, and bet 2000 is untouched.
        var (machine, data) = Open("{'1000':19,'2000':7}", "{'1000':{'1':{'0':3},'2':{'2':10}},'2000':{'3':{'1':2}}}");
        machine.Services.ThrownAway = 20;
        machine.Play(1);
        var grid = data.awardProcess.getLastDisplaySymbols()!;
        Assert.Equal(("Twentieth", 7, 0), (data.resultData.currentSelectResult.stripName, grid[1][0], grid[2][2]));
        Assert.Equal("{'1000':20,'2000':7}", Stored(Counts));

        Show(machine, data, "Wild2");
        // After 20 the count goes on at 1, and only the new Wild2 is left in the cells.
        Assert.Equal("{'1000':1,'2000':7}", Stored(Counts));
        Assert.Equal("{'1000':{'1':{'0':2}},'2000':{'3':{'1':2}}}", Stored(Cells));
    }

    [Fact]
    public void A_cell_gathers_up_to_ten()
    {
        // The two wilds land on the same cell: 5 + 7 would be 12, but 10 is stored.
        var (machine, data) = Open("", "");
        Show(machine, data, "Wild5");
        Show(machine, data, "Wild7");
        Assert.Equal("{'1000':{'1':{'0':10}}}", Stored(Cells));
    }

    /// <summary>
    /// A count of 20 is a finished cycle and opens as 0. Torn cells lose the frames but keep the
    /// count of 4; a torn count gives 0.
    /// </summary>
    [Theory]
    [InlineData("{'1000':20}", "{'1000':{'1':{'0':3}}}", 0)]
    [InlineData("{'1000':4}", "{'1000':'torn'}", 4)]
    [InlineData("{'1000':4", "[", 0)]
    public void A_finished_or_unreadable_cycle_opens_without_frames(string counts, string cells, int count)
    {
        var (machine, data) = Open(counts, cells);
        using var use = machine.Services.Use();
        Assert.Equal(count, data.GetSpinCount());
        Assert.Empty(data.GetDeravEvezData());
    }

    [Fact]
    public void A_cycle_begun_at_the_ultra_bet_goes_on_at_the_ladders_next_lower_step_once_that_has_caught_up() =>
        PlayedGame.Run(Seat.Seasoned with { Level = 67, Coins = 2_100_000_000 }, static game =>
        {
            game.Enter("DeravEvez");
            game.Click("BottomBar/BtnUltraBet");
            Assert.Equal(5_500_000, game.Machine.currentBetNumber);
            for (var spin = 0; spin < 3; spin++) game.Spin();
            game.GoToLobby();

            game.Enter("OrchardRiot");
            // The experience is set one short of the next level, so a single spin lifts the player
            // to 126. That spin is made on another machine to leave this cycle at 3.
            game.Server.Setup.Change(game.Uid,
                static call => (call.Player.Level, call.Player.Exp) = (125, call.World.Levels.Exp(125) - 1));
            game.Spin();
            // The risen one is 80,000,000: too much for him.
            Assert.Equal((126, 5_000_000), (UserProfile.Instance.lv, game.Machine.currentBetNumber));
            game.GoToLobby();
            // After a restart the count can come only from what was saved.
            game.Restart();
            game.CloseDialogs();

            game.Enter("DeravEvez");
            // The three spins made at 5,500,000 now count for 5,000,000, and the next spin makes
            // them four.
            Assert.Equal(3, Count());
            game.Spin();
            Assert.Equal((5_000_000, 4), (game.Machine.currentBetNumber, Count()));

            int Count() => ((DeravEvezMachineData)game.Machine.machineController.machineData).GetSpinCount();
        });

    (MachineSimulator, DeravEvezMachineData) Open(string counts, string cells)
    {
        _store.SetStringEncrypt(Counts, counts.Replace('\'', '"'));
        _store.SetStringEncrypt(Cells, cells.Replace('\'', '"'));
        var services = MachineSimulator.Alone(MachineStory.Library.LineTables, 1);
        (services.Store, services.Player.currentBetNumber) = (_store, 1000);
        var machine = new MachineSimulator("DeravEvez", MachineStory.Library.Open("derav-evez")!, services);
        return (machine, (DeravEvezMachineData)machine.Data);
    }

    // One spin whose only wild is this one, in the first row of the second reel.
    static void Show(MachineSimulator machine, DeravEvezMachineData data, string wild)
    {
        for (var reel = 0; reel < 5; reel++)
            foreach (var row in new[] { "0", "1", "2" })
            {
                // The reel's dictionary is reused if there is one. Nothing is cleared afterwards,
                // but each call overwrites all fifteen cells.
                var held = data.awardProcess.ntlv[$"{reel}"] =
                    data.awardProcess.ntlv.GetValueOrDefault($"{reel}") ?? [];
                held[row] = data.itemManager.getSymbolIndex((reel, row) == (1, "0") ? wild : "Jack");
            }
        machine.Services.ThrownAway = 0;
        machine.Play(1);
    }

    string Stored(string key) => _store.GetStringDecrypt(key).Replace('"', '\'');
}
