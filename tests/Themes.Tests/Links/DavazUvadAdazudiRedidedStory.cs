/*
 * Forces six changing cells, three chameleons and three set by hand, and looks at the grid when
 * the first respin begins and while it lasts. The usual story comes last, through base.Play.
 */
using Engine.Graphics;
using Game.Slots.Respins;
using Game.Slots.Runtime;
using Support;
using Support.Machines;
using Themes.Links;

namespace Themes.Tests.Links;

/// <summary>
/// Besides the usual: with six chameleons the first respin waits for the last change, and empty cells stay dark.
/// </summary>
public sealed class DavazUvadAdazudiRedidedStory() : MachineStory("DavazUvadAdazudiRedided")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var machine = (LockIndepRepinController)game.Machine.machineController;
        const int Grey = DavazUvadAdazudiRedidedMachineData.QuickChange;
        machine.machineData.Next("*,Chameleon,*; *,Chameleon,*; *,Chameleon,*");
        game.StartSpin();
        // One more for each reel, written into the symbols on display after the spin has started.
        foreach (var reel in machine.machineData.awardProcess.getCurrentDisplaySymbols()!) reel[0] = Grey;

        Assert.True(game.FinishSpin(() => machine.IsGrid && machine.State != GameState.READY));
        var held = machine.FixedReels.Select(reel => reel.Elements[0]).Where(cell => cell.Node.ActiveSelf).ToList();
        Assert.InRange(held.Count, 6, 8);
        // A cell still holding Grey here would mean that the respin began before the last change.
        Assert.DoesNotContain(held, cell => cell.symbolValue == Grey);
        // The condition looks for a white empty cell, so False means that the spin ended without
        // one.
        Assert.False(game.FinishSpin(() => machine.IsGrid && machine.Reels.SelectMany(reel => reel.Elements)
            .Any(cell => machine.Info(cell.symbolValue) is { name: "Empty" }
                && cell.staticImage!.Colour == Colour.White)));
        base.Play(game);
    }
}
