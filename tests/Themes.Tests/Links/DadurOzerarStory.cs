/*
 * Steers one round of respins with chosen symbols and compares its sounds, texts and dialogs with
 * the machine's data. Moons bring up the grid, then a well and a howl land in free cells, and the
 * end dialogs must tell the same spins as the data. Symbols have to be set before the spin that
 * draws them. The usual story follows through base.Play.
 */
using Engine.Graphics;
using Game.Audio;
using Game.Data;
using Game.Slots.Data;
using Game.Slots.Panels;
using Game.Slots.Respins;
using Support;
using Support.Machines;

namespace Themes.Tests.Links;

/// <summary>Besides the usual: respins with a well and a howl, whose texts must tell what is paid.</summary>
public sealed class DadurOzerarStory() : MachineStory("DadurOzerar")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var machine = (LockIndepRepinController)game.Machine.machineController;
        machine.machineData.Next("Moon1,Moon1,*; Moon1,Moon1,*; Moon1,Moon1,*; *; *");
        game.StartSpin();
        var heard = new HashSet<string>();
        // The condition is used to listen along: it collects the clips playing at each look until
        // the grid is there.
        Assert.True(game.FinishSpin(() =>
        {
            heard.UnionWith(AudioManager.Instance.EffectAudioSourceQueue.Where(player => player.Playing)
                .Select(player => player.Clip!.Name));
            return machine.IsGrid;
        }));
        // Two moons are nothing yet; the further ones are heard, and after the third reel one more would do.
        Assert.Equal(["SmartSound2", "SmartSound3"],
            heard.Where(name => name.StartsWith("SmartSound", default)).Order());
        Assert.Contains("Anticipation", heard);
        var data = (LinkMachineData)machine.machineData;
        // If cells 0, 1 and 3 are held, the well goes to 2 and the howl to 4; the others get
        // Track.
        var free = Enumerable.Range(0, 15).Where(cell => !data.LinkAward.its.ContainsKey($"{cell}")).ToList();
        data.Next(string.Join(';',
            Enumerable.Range(0, 15).Select(cell => cell == free[0] ? "Well" : cell == free[1] ? "Howl" : "Track")));

        var well = machine.FixedCell(free[0]);
        // Stops once the well has a text, so that the picture is taken while it collects.
        game.FinishSpin(() => well.CoinsText!.Text != "");
        game.Wait(0.95);
        game.Picture("the well collects");
        game.FinishSpin(() => machine.FixedCell(free[1]).CoinsText!.Text != "");
        game.Wait(0.4);
        game.Picture("the howl's spins");
        // The cell holds a multiple of the base weight: 12 at a weight of 1,000 must read as
        // 12,000 does when abbreviated.
        Assert.Equal(Utilities.AbbreviateNumber(data.LinkAward.its[$"{free[0]}"].v * data.GetBaseWeight()),
            well.Node.Children[^1].GetBelow<Label>()!.Text);

        var (won, spins) = ((long)game.Machine.onceSpinWinCoins, data.awardProcess.wfst);
        // The sum shown may be off by 15 either way: 10,000 passes with 9,985 to 10,015.
        Assert.InRange(machine.Get<LockIndepRepinFeatureGame>()!.winText!.target, won - 15, won + 15);
        Assert.Equal($"AND {spins} FREE SPINS",
            game.Meet<RespinEndDialog>().Node.Get<Label>("Animation/ContentPanel/Freespin/Text")!.Text);
        Assert.Equal($"{spins}", game.Meet<FreespinStartDialog>().Node.Get<Label>("Animation/ContentPanel/Text")!.Text);
        game.FinishSpin();
        base.Play(game);
    }
}
