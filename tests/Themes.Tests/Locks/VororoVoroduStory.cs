/*
 * Plays one tense spin on VororoVorodu before the usual story, and checks that the shades over the
 * reels come and go.
 */
using Game.Slots.Data;
using Support;
using Support.Machines;
using Themes.Locks.VororoVorodu;

namespace Themes.Tests.Locks;

/// <summary>Besides the usual: after two crystals the last drum runs tense beside two dark ones.</summary>
public sealed class VororoVoroduStory() : MachineStory("VororoVorodu")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var machine = (VororoVoroduMachineController)game.Machine.machineController;
        Stops.Always("Crystal; Crystal; Owl");
        game.StartSpin();
        // Tension starts once the second reel stands, so the shades are read shortly after that,
        // while the third still runs.
        game.FinishSpin(() => machine.Reels[1].isStop);
        game.Wait(0.4);
        game.Picture("tense");
        Assert.Equal([true, true, false], machine.mAnticipationMask.All.Select(shade => shade.ActiveSelf));
        game.FinishSpin();
        game.Wait(0.2);
        Assert.DoesNotContain(machine.mAnticipationMask.All, shade => shade.ActiveSelf);
        // The prepared spin comes first here, so Drawing is cleared and the lobby entered before
        // the usual story begins.
        SlotServices.Current.Drawing = null;
        game.GoToLobby();
        base.Play(game);
    }
}
