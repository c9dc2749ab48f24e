using Game.Account;
using Game.Slots.Data;
using Game.Slots.Kit;
using Support.Machines;
using Themes.Progress.VevedirerAririror;

namespace Themes.Tests.Progress;

/// <summary>
/// Beside what every machine does: the map opens by its button, the meter's lock raises the bet, and a temple's free
/// spins are played at the average bet.
/// </summary>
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

        ReachATemple(game);
        LandUnattended(game);

        // The last game ended after a node was paid, and before the map had shown it.
        SlotServices.Current.Store.SetStringEncrypt(VevedirerAririrorBonusData.Key,
            """{"node":1,"totalCount":120,"needRefresh":true}""");
        game.Enter(Name);
        Assert.Equal(0, game.Find(Meter + "Slider").Get<PrizeMeter>()!.Value);
    }

    void ReachATemple(PlayedGame game)
    {
        SlotServices.Current.Store.SetStringEncrypt(VevedirerAririrorBonusData.Key,
            """{"node":2,"totalCount":119,"AddBox":true,"stretch":{"spinCount":999,"totalSpent":980000000}}""");
        game.Enter(Name);
        var state = game.Machine;
        var bet = state.currentBetNumber;
        SlotServices.Current.GroupConfig?.Remove("Rtp");
        SlotServices.Current.ThrownAway = 0;
        state.machineController.machineData.Next("Parcel,*,*; *; *; *; *");
        game.StartSpin();
        Assert.True(game.FinishSpin(() => state is { IsInFreeSpin: true, leftFreespinTime: 9 }));
        Assert.Equal((980_000_000 + bet) / 1000, state.currentBetNumber);
        Assert.Equal(bet, UserProfile.Instance.currentBetNumber);
        game.Wait(0.8);
        Assert.True(game.Shows("Frame/Gifts") && state.machineController.isSpining());
        game.Picture("more gifts rain on the running reels");
        game.FinishSpin();
        Assert.Equal((bet, bet), (state.currentBetNumber, game.Number("BottomBar/Bet")));

        // Nothing is counted for the next temple yet: its gifts are told by the bet that is played.
        game.Click(Meter + "MapBtn");
        var data = (VevedirerAririrorMachineData)state.machineController.machineData;
        Assert.Equal(bet * 3 / 2, data.Map.BaseBoxValue(7));
    }

    /// <summary>Automatic spins wait until the canoe has moved up.</summary>
    void LandUnattended(PlayedGame game)
    {
        SlotServices.Current.Store.SetStringEncrypt(VevedirerAririrorBonusData.Key, """{"node":3,"totalCount":119}""");
        game.Enter(Name);
        game.Machine.machineController.machineData.Next("Parcel,*,*; *; *; *; *");
        game.StartSpin();
        game.Machine.autoRun = true;
        var map = game.Find(Map);
        game.Wait(3.5);
        Assert.True(map.Active && !game.Machine.machineController.isSpining());
        game.Until(game.Machine.machineController.isSpining);
        game.Machine.autoRun = false;
        game.FinishSpin();
    }
}
