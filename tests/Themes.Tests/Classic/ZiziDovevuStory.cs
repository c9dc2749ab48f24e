using Support.Machines;
using Themes.Classic;

namespace Themes.Tests.Classic;

/// <summary>Beyond the common story: a bonus of no known kind pays nothing, and the machine goes on.</summary>
public sealed class ZiziDovevuStory() : MachineStory("ZiziDovevu")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var data = (ZiziDovevuMachineData)game.Machine.machineController.machineData;
        data.Inner(ZiziDovevuBonusData.BonusSelectMachineData).machineData.Next("Quick");
        data.Next("Magpie; Magpie; Magpie");
        game.StartSpin();
        game.FinishSpin(() => game.Machine.IsInBonusGame);
        var before = game.Coins;
        data.Bonus.Clear();
        game.FinishSpin();
        game.Errors.Expect("no bonus None");
        Assert.Equal(before, game.Coins);
        game.GoToLobby();
        base.Play(game);
    }
}
