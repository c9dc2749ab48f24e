/*
 * Checks the moving parts around the reels, such as stacked wilds, coin values, lamps, backdrops
 * and meters, on a running stage. A test opens a PlayedGame and mostly enters a machine, then
 * brings about a state by spinning, by sending a message on the stage's bus or by calling the part
 * itself. What is seen is read from the components below the stage's root. Changes that take time
 * need the stage to advance before they can be checked.
 */
using Engine.Graphics;
using Engine.Objects;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Kit;
using Game.Slots.Runtime;
using Game.UI;
using Support;

namespace Game.Tests.Slots.Kit;

public sealed class CabinetTests
{
    /// <summary>
    /// Searches the stage anew at each call, so a result kept from before a spin or message may be
    /// out of date.
    /// </summary>
    static T[] All<T>() where T : Component => [.. Stage.Current.Root.GetAllBelow<T>().Where(part => part.Running)];

    [Theory]
    [InlineData("OrchardRiot")]
    [InlineData("DadurOzerar")]
    public void A_logo_from_the_kit_or_of_a_machines_own_is_a_picture_for_its_card(string machine)
    {
        using var game = new PlayedGame(Seat.Seasoned);
        Assert.NotNull(Pictures.Find(MachineLook.Logo(machine)));
    }

    [Fact]
    public void A_reel_full_of_wilds_is_one_tall_picture_until_it_runs()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("FantailGala");
        var (stacks, machine) = (All<StackedWilds>().Single(), game.Machine.machineController);
        Support.Samples.SampleMachine.FillWithWilds(machine, 2);
        game.Until(() => stacks.At(2)!.Active);
        Assert.False(stacks.At(1)!.Active);
        // The reel's own symbols are made invisible while the tall picture stands for them; the
        // spin below has to bring them back, or the reel would run unseen.
        Assert.Equal(0, machine.Reels[2].AnimationReel!.Get<Group>()!.Alpha);
        game.StartSpin();
        game.Until(() => machine.Reels[2].AnimationReel!.Get<Group>()!.Alpha == 1 && !machine.Reels[2].isStop);
    }

    [Fact]
    public void Coins_show_what_they_pay_at_each_bet_and_lamps_count_the_respins()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("TidalTrinkets");
        game.SpinUntil(() => Coins().Any());
        // The coins have landed before this click, so their texts must follow the bet of the
        // moment and not that of their spin.
        game.Click("BottomBar/BtnMore");
        var data = game.Machine.machineController.machineData;
        Assert.All(Coins(), cell =>
        {
            // A TB of 50 is 50 / 25 = 2 bets, which at a bet of 100 shows as 200.
            var bets = data.itemManager.elementInfos[cell.symbolValue].getFloatValue(ItemManager.TB, 0) / 25;
            Assert.Equal(Utilities.AbbreviateNumber(bets * (double)game.Machine.currentBetNumber),
                cell.CoinsText!.Text);
        });

        Stage.Current.Bus.Send(SlotControllerConstants.ShowRespinPanelMsg, true, 3);
        // The panel was opened for 3 respins and so has three lamps; with 2 left the first two
        // stay lit.
        Stage.Current.Bus.Send(SlotControllerConstants.OnRespinTimesChanged, 2);
        Assert.Equal([true, true, false], All<Lamp>().Select(lamp => lamp.Lit));

        static IEnumerable<CoinValueElement> Coins() =>
            All<CoinValueElement>().Where(cell => cell.CoinsText!.Text != "");
    }

    [Fact]
    public void The_row_of_the_pay_ladder_that_was_paid_is_lit_until_the_next_spin()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("CloverKettle");
        // Waits for a win of one line without wilds, so that a single row is lit and its amount
        // can be worked out from that line alone.
        game.SpinUntil(() => Lit().Length > 0 && Won() is [{ wildNumer: 0 }]);
        var paid = Won()[0].v * game.Machine.currentBetNumber;
        Assert.Equal(Utilities.AbbreviateNumber(Math.Round(paid)), Assert.Single(Lit()).Node.Get<Label>("Text")!.Text);
        game.StartSpin();
        Assert.Empty(Lit());

        static Lamp[] Lit() => [.. All<Lamp>().Where(lamp => lamp.Lit)];
        List<AwardPayLine> Won() => game.Machine.machineController.machineData.awardResult.awardPayLineInfo;
    }

    [Fact]
    public void Free_spins_change_the_hour_and_give_it_back_also_halfway()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("OrchardRiot");
        var (stage, land) = (Stage.Current, All<BackdropLight>().Single().Node.Get<Group>("Near")!);
        var lights = land.Node.Parent!.Find("Lights")!;
        // The first round lets the change to dusk run for 2 seconds, the second breaks it off
        // after 0.4. Both must end in the same plain daylight.
        foreach (var seconds in new[] { 2, 0.4 })
        {
            stage.Bus.Send(SlotControllerConstants.OnEnterFreespin);
            stage.Advance(seconds);
            Assert.Equal("dusk", Assert.Single(All<BackdropHour>()).Node.Name);
            Assert.NotEqual(Colour.White, land.Colour);
            Assert.True(lights.ActiveSelf);
            stage.Bus.Send(SlotControllerConstants.OnQuitFreespin);
            stage.Advance(2);
            Assert.Empty(All<BackdropHour>());
            Assert.Equal("FFFFFF", land.Colour.ToString());
            Assert.False(lights.ActiveSelf);
        }
    }

    [Fact]
    public void A_meter_lights_its_stops_as_the_bar_passes_them_and_starts_over()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        var meter = Templates.Load("PrizeMeter")!.Get<PrizeMeter>()!;
        // The stops are in place before the meter joins the stage and is shown, and the greatest
        // need, 30, becomes the end of the count.
        var stops = Array.ConvertAll([10, 20, 30], needs =>
        {
            var stop = meter.Node.Find("Stops")!.Add(Templates.Load("MeterStop")!).Get<MeterStop>()!;
            stop.needs = needs;
            return stop;
        });
        Stage.Current.Root.Add(meter.Node);
        meter.Show(20);
        // Show only sets the bar moving, so no stop is lit until time has passed. At 20 the stop
        // that needs just 20 counts as reached.
        Assert.DoesNotContain(stops, stop => stop.Lit);
        Stage.Current.Advance(2);
        Assert.Equal([true, true, false], stops.Select(stop => stop.Lit));
        Assert.Equal("20 / 30", meter.Node.Get<Label>("Count")!.Text);
        // Going back to 0 puts the lights out at once, without any time passing.
        meter.Show(0);
        Assert.DoesNotContain(stops, stop => stop.Lit);
    }
}
