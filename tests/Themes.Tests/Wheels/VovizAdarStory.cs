using Support.Machines;

namespace Themes.Tests.Wheels;

public sealed class VovizAdarStory() : MachineStory("VovizAdar")
{
    // Its result is a panel, not a dialog: the player's tap would be quicker than the picture.
    protected override void Play(PlayedGame game)
    {
        game.Enter("VovizAdar");
        var machine = game.Machine.machineController;
        machine.machineData.Next("Gear;Gear;Gear;Gear;A");
        game.StartSpin();
        var board = machine.bonusGame!.Node.Find("Board")!;
        Assert.True(game.FinishSpin(() => board.Find("WinCoins")!.Active || board.Find("WinBoth")!.Active));
        game.Picture("the wheels' result");
        game.FinishSpin();
        base.Play(game);
    }
}
