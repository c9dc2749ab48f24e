/*
 * Plays machines in a full game and checks how their announcements move from frame to frame. Each
 * test fixes the reels with Stops.Always, starts spins and watches the scene, through a handler on
 * Stage.Settling or by ending FinishSpin at a condition. A handler has to be attached before the
 * spin that it measures.
 */
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;
using Game.Slots.Panels;
using Game.Slots.Respins;
using Game.Slots.Runtime;
using Support;

namespace Themes.Tests;

public sealed class AnnouncementTests
{
    [Theory]
    [InlineData("DezaDive", "Blank;Pearl;Blank", "Banner")]
    [InlineData("ReveredIvedo", "Blank;Teapot;Blank", "Frame/Light")]
    [InlineData("DurizovidAruded", "Cog;Cog;Glass", "Frame/Light")]
    [InlineData("DuvorOdevodod", "Lion;Shield;Lion", "Frame/Gate")]
    [InlineData("DeruRadAvorAziv", "Rose;X2;Rose", "Banner")]
    [InlineData("VovizAdar", "Gear;Gear;Gear;*;*", "Bonus/Board")]
    [InlineData("VovizAdar", "Gear;Gear;Gear;*;*", "Bonus/Board/Luck")]
    [InlineData("DeruRadAvorAziv", "Rose;X2;Rose", "BottomBar/BtnMaxBet/Text")]
    [InlineData("Zuvidud5i", "Penguin;Blank;Blank", "Frame/Shine")]
    [InlineData("DoderavirIderiz", "Koi;Blank;Koi", "Frame/Running/Mark_1_0")]
    public void Nothing_on_a_machine_comes_or_goes_in_one_frame(string machine, string reels, string path) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            Stops.Always(reels);
            var panel = game.Machine.machineController.Node.GetAbove<SlotMiddlePanel>()!.Node;
            var shown = panel.Find(path) ?? Scenes.Of(game.Stage).Current!.Find(path)!;
            float Alpha() => shown.Active ? Group.AlphaOf(shown) : 0;
            var (before, most, jump) = (Alpha(), 0f, 0f);
            game.Stage.Settling += () =>
            {
                // The assignment below evaluates its right side before it stores anything, so the
                // step is taken from the previous alpha: 0, 0.25, 0.5, 1 gives a jump of 0.5 and
                // fails.
                var now = Alpha();
                (before, most, jump) = (now, Math.Max(most, now), Math.Max(jump, Math.Abs(now - before)));
            };
            // Full alpha and then none again means that both the coming and the going have been
            // measured.
            game.SpinUntil(() => most == 1 && before == 0);
            Assert.InRange(jump, 0, 0.4f);
        });

    [Theory]
    [InlineData("RiruzuzizOrad", "Spark1,Spark1,*; Spark1,Spark1,*; *,Spark1,*")]
    [InlineData("DadurOzerar", "Moon1,Moon1,*; Moon1,Moon1,*; Moon1,Moon1,*; *; *")]
    public void The_grid_of_respins_comes_behind_their_dialog(string machine, string reels) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            Stops.Always(reels);
            game.StartSpin();
            // Ends at the moment when the grid is there, so the dialog must already be on top by
            // then.
            game.FinishSpin(() => ((LockIndepRepinController)game.Machine.machineController).IsGrid);
            Assert.IsType<WinRespinDialog>(game.Dialogs[^1]);
        });

    [Fact]
    public void Koi_that_turn_stay_whole_when_the_next_spin_begins() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("DoderavirIderiz");
        var machine = game.Machine.machineController;
        Stops.Always("Koi;Blank;Koi");
        game.StartSpin();
        // The next spin has to begin while the koi is still partly faded; a wait for its full
        // alpha would miss the case.
        Assert.True(game.FinishSpin(() => !machine.isSpining() && Koi() < 1));
        var least = 1f;
        game.Stage.Settling += () => least = Math.Min(least, Koi());
        game.Click("BottomBar/BtnSpin");
        Assert.InRange(least, 0.6f, 1);

        // In the middle of the last drum, which is the last to set off.
        float Koi() => machine.Reels[2].positionMap.GetValueOrDefault(2) is { } koi ? Group.AlphaOf(koi.Node) : 1;
    });
}
