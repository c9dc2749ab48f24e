using Engine.Graphics;
using Engine.Objects;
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
    [InlineData("Zuvidud5i", "Penguin;Blank;Blank", "Frame/Shine")]
    [InlineData("DoderavirIderiz", "Koi;Blank;Koi", "Frame/Running/Mark_1_0")]
    public void Nothing_over_the_reels_comes_or_goes_in_one_frame(string machine, string reels, string path) =>
        PlayedGame.Run(Seat.Seasoned, game =>
        {
            game.Enter(machine);
            Stops.Always(reels);
            var shown = game.Machine.machineController.Node.GetAbove<SlotMiddlePanel>()!.Node.Find(path)!;
            var (before, most, jump) = (0f, 0f, 0f);
            game.Stage.Settling += () =>
            {
                var now = shown.Active ? Group.AlphaOf(shown) : 0;
                (before, most, jump) = (now, Math.Max(most, now), Math.Max(jump, Math.Abs(now - before)));
            };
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
            game.FinishSpin(() => ((LockIndepRepinController)game.Machine.machineController).IsGrid);
            Assert.IsType<WinRespinDialog>(game.Dialogs[^1]);
        });
}
