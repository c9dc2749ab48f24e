/*
 * Checks how wins are shown over the reels, on the win bar and in dialogs, and how these give way
 * to the next spin. Each test enters a machine in a PlayedGame and spins until a fitting win turns
 * up. It then compares what the displays read at chosen moments. The waits are part of the checks,
 * as many states last for a fraction of a second.
 */
using System.Numerics;
using Engine.Graphics;
using Game.Slots.Panels;
using Game.Slots.Runtime;
using Game.UI.Displays;
using Game.UI.Effects;
using Support;

namespace Game.Tests.Slots.Kit;

public sealed class WinLookTests
{
    [Fact]
    public void The_number_of_a_win_covers_no_winning_cell_and_the_reels_get_their_colour_back()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("OrchardRiot");
        var machine = game.Machine.machineController;
        var (flash, reels) = (machine.reelsAnimation.smallAnimation!, machine.Node.Parent!);
        for (var i = 0; i < 8; i++)
        {
            // The reels must be at rest with the number on show, and the win at least as large as
            // the bet.
            game.SpinUntil(() => flash.Active && machine.State == GameState.READY && !machine.ShowWin()
                && game.Machine.onceSpinWinCoins >= game.Machine.currentBetNumber);
            var place = flash.Find("Place")!;
            // The middle of the number in world coordinates: the middle of the flash, moved by the
            // offset of its place.
            var middle = flash.ToWorld(flash.Corner + flash.Size / 2 + place.AnchoredPosition);
            // The middle and four corners of a box of 260 by 80, scaled like the number itself,
            // stand for its whole area.
            foreach (var aside in new Vector2[] { new(0), new(-130, 40), new(130, 40), new(-130, -40), new(130, -40) })
                Assert.DoesNotContain(machine.reelsAnimation.awardElements,
                    cell => cell.Node.Contains(middle + aside * place.Scale));
            game.Wait(0.2);
            Assert.NotEqual(Colour.White, reels.Get<Group>()!.Colour);
            game.StartSpin();
            // No time passes after the start, so the colour has to be back at once and not by
            // fading.
            Assert.Equal(Colour.White, reels.Get<Group>()!.Colour);
        }
    }

    [Fact]
    public void Who_taps_on_reads_the_whole_win_until_the_new_reels_stop()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        // Between its narrow reels the number is small.
        game.Enter("RezeziZudedi");
        game.SpinFor(1.5f, 4);
        var sum = (long)game.Machine.onceSpinWinCoins;
        var (bar, flash) = (game.Find("BottomBar/Win").GetBelow<IncreaseText>()!,
            game.Machine.machineController.reelsAnimation.smallAnimation!.GetBelow<IncreaseText>()!);
        // Both numbers are still counting up here, which is what makes the jump to the whole sum
        // below worth checking.
        Assert.InRange(bar.display, 1, sum - 1);
        Assert.Equal(bar.display, flash.display);
        game.StartSpin();
        Assert.Equal(sum, flash.display);
        // Looks at the bar while the reels run and ends when they stop, since from then on the bar
        // belongs to the new win.
        game.FinishSpin(() =>
        {
            if (game.Machine.machineController.ReelsRun) Assert.Equal(sum, bar.display);
            return !game.Machine.machineController.ReelsRun;
        });
        game.FinishSpin();
        Assert.Equal((long)game.Machine.onceSpinWinCoins, bar.target);
    }

    [Fact]
    public void Lines_grow_side_by_side_and_one_that_is_cut_short_shows_whole_before_it_goes()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("FantailGala");
        var show = game.Machine.machineController.reelsAnimation;
        var (own, further) = (show.lineParent!.GetBelow<QMLineRenderer>()!,
            show.Node.Add("Further").Add<QMLineRenderer>());
        // Catches the line less than half drawn, so that a Reach of 1 after Stop can't come from
        // its having finished by itself.
        game.SpinUntil(() => own.Node.Active && own.Reach < 0.5f);
        Assert.NotNull(Pictures.Find(own.texture));
        show.Run(show.DrawLineCoroutineByLineRenderer(1, further));
        show.Stop();
        Assert.True(own is { Node.Active: true, Reach: 1, Points.Count: 7 });
        game.Wait(0.05);
        Assert.False(own.Node.Active);
        // Stop completes the machine's own line, while the second one goes on growing.
        Assert.True(further is { Node.Active: true, Reach: > 0 and < 1, Points.Count: 7 });
        Assert.NotNull(Pictures.Find(new QMLineRendererUVScroll().texture));
    }

    [Fact]
    public void Automatic_spins_go_on_as_soon_as_a_window_has_shown_the_win()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("OrchardRiot");
        game.Machine.autoRun = true;
        game.SpinUntil(() => game.Dialogs is [BigWinDialog]);
        game.Until(() => game.Dialogs is []);
        Assert.True(game.Within(0.6, () => game.Machine.machineController.ReelsRun));
    }

    [Fact]
    public void The_end_of_free_spins_tells_the_run_once_and_also_what_the_bar_shows()
    {
        using var game = new PlayedGame(Seat.Seasoned);
        game.Enter("OrchardRiot");
        game.SpinUntil(() => game.Dialogs.Any(dialog => dialog is FreespinEndDialog), most: 2000);
        var (run, all) = (game.Number("ContentPanel/CoinsText"), game.Number("BottomBar/Win"));
        // The bar holds more than the run alone, so that mixing up the two numbers would be
        // noticed.
        Assert.InRange(run, 1, all - 1);
        Assert.Equal(all, game.Number("ContentPanel/Total"));

        // A big win's dialog doesn't count the same run once more, and asks for no tap.
        game.Click("ContentPanel/BtnAccept");
        game.Until(() => game.Dialogs is [BigWinDialog]);
        // The amount stands in full as soon as the dialog is there, with no counting up.
        Assert.Equal(run, game.Dialogs[0].Node.GetBelow<IncreaseText>()!.display);
        game.Wait(0.9);
        Assert.False(game.Shows("BigWinDialog/BtnAccept"));
        // With the 0.9 seconds above, the dialog has to close by itself within about 1.4.
        game.Until(() => game.Dialogs is [], most: 0.5);
    }
}
