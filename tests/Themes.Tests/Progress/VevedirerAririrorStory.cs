using Game.Slots.Data;
using Support.Machines;
using Themes.Progress.VevedirerAririror;

namespace Themes.Tests.Progress;

/// <summary>Beside what every machine does: the map opens by its button, and the meter's lock raises the bet.</summary>
public sealed class VevedirerAririrorStory() : MachineStory("VevedirerAririror")
{
    const string Meter = "Base/CollectSymbolPanel/", Map = "MapPanel/Animation";

    protected override void Play(PlayedGame game)
    {
        base.Play(game);
        SlotServices.Current.Store.SetStringEncrypt(VevedirerAririrorBonusData.Key,
            """{"node":16,"totalCount":40,"AddFreespin":true,"AddOneReel1":true,"AddBox":true}""");
        game.Enter(Name);
        var data = (VevedirerAririrorMachineData)game.Machine.machineController.machineData;
        while (data.BonusGameIsUnlock()) game.Click("BottomBar/BtnLess");
        game.Click(Meter + "LockPanel");
        Assert.Equal(data.Map.MiniUnlockBet(), SlotServices.Current.Player.currentBetNumber);

        game.Click(Meter + "MapBtn");
        game.Wait(0.6);
        game.Picture("the map near its end");
        // The fifth buff's wheel is still ahead.
        Assert.Equal("(2/5)", game.Text("MapItem18/Booster/BuffCount"));
        var map = game.Find(Map);
        game.StartSpin();
        game.Wait(0.5);
        Assert.False(map.Active);
        game.FinishSpin();
    }
}
