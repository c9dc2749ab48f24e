using Game.Account;
using Game.Slots.Runtime;
using Support.Machines;

namespace Themes.Tests.Classic;

/// <summary>Beyond the common story: a tap on a locked jackpot raises the bet to it.</summary>
public sealed class ZuzAzuzeStory() : MachineStory("ZuzAzuze")
{
    protected override void Play(PlayedGame game)
    {
        game.Enter(Name);
        var room = game.Machine.machineController.dataSwitch.jackpotRoom;
        UserProfile.Instance.currentBetNumber = room.GetMiniBetByIndex(1) / 2;
        SlotController.Current!.SetCurrentBetNumber();
        game.Wait(2.5);
        game.Picture("locked");
        game.Click("Jackpots/Honey8");
        Assert.Equal((false, true), (room.GetEnable(0), room.GetEnable(1)));
        game.GoToLobby();
        base.Play(game);
    }
}
