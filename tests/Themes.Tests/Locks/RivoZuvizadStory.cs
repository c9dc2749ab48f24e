/*
 * Plays RivoZuvizad's usual story, then enters again to check the opening reels and to follow one
 * spin with two abaci into the bonus game.
 */
using Game.Slots.Data;
using Support;
using Support.Machines;
using Themes.Locks.RivoZuvizad;

namespace Themes.Tests.Locks;

/// <summary>Besides the usual: the drums open without a number, and the picks of two abaci gather.</summary>
public sealed class RivoZuvizadStory() : MachineStory("RivoZuvizad")
{
    protected override void Play(PlayedGame game)
    {
        base.Play(game);
        game.Enter(Name);
        var machine = game.Machine.machineController;
        // A symbol value of -1 at position 2 stands for no figure.
        Assert.All(machine.Reels, reel => Assert.Equal(-1, reel.positionMap[2].symbolValue));

        var data = (RivoZuvizadMachineData)machine.machineData;
        SlotServices.Current.ThrownAway = 0;
        Stops.Always("Abacus; Blank; Abacus");
        game.StartSpin();
        game.FinishSpin(() => machine.AllReelIsStop());
        game.Wait(1.5);
        game.Picture("picks gather");
        game.Wait(0.9);
        game.Picture("picks fly to the board");
        game.FinishSpin(() => game.Machine.IsInBonusGame);
        // Each abacus brings its own PickTimes; the board must show their sum once the bonus
        // opens, not the last one to arrive.
        Assert.Equal(data.SymbolsAt(data.pickIndex).Sum(pick => pick.Symbol.getIntValue("PickTimes", 0)),
            game.Number("Machine/Panel/Abacus/Number"));
        game.FinishSpin();
    }
}
