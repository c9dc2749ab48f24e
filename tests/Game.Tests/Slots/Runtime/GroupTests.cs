/*
 * Checks machine groups: several MachineControllers under one SlotController, either spinning
 * together or taking turns as main and feature machine. The helpers register a data set under a
 * new name and build a sibling machine for it inside the set callback of Open. The group is
 * therefore complete before the scene joins the stage, and the tests then switch machines through
 * the scene's machineGroupController.
 */
using Engine.Objects;
using Game.Account;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

public sealed class GroupTests : MachineFixture
{
    static void AddSet(string name)
    {
        // Both names share one data object, so a change made through one set shows in the other.
        var sets = DataConfigManager.GetInstance()
            .GetSlotMachineConfigByName(SlotController.machineName)!.machinesDatas!;
        sets[name] = sets[DataSwitch.NormalMachineData];
    }

    static MachineController Another(Node reels, string name)
    {
        // The set is registered before the controller exists, under the same name as its node.
        AddSet(name);
        var node = reels.Parent!.Add(name);
        node.Box(0, 0, 837, 406);
        node.Add(new GameConfigs { PanelWidth = 837, PanelHeight = 406 });
        return node.Add(new MachineController());
    }

    [Fact]
    public void A_pair_spins_as_one_and_reports_once()
    {
        MachineController a = null!, b = null!;
        Open(set: configs =>
        {
            (a, b) = (Another(configs.Node, "GameAMachine"), Another(configs.Node, "GameBMachine"));
            configs.Node.Parent!.Add(new MultiplySlotController { featureMachines = [a, b] });
        });
        var group = Scene.machineGroupController!;
        // A name that belongs to no machine leaves the pair hidden.
        group.SetCurrentMachine("nobody", true, null, null);
        Assert.False(a.Node.ActiveSelf);
        group.SetCurrentMachine("GameAMachine", true, null, null);
        Assert.Equal((true, true, false), (a.Node.ActiveSelf, b.Node.ActiveSelf, group.lastMachine!.Node.ActiveSelf));
        var (coins, reports) = (UserProfile.Instance.coin, a.machineGameState.totalSpinTime);
        Assert.True(Scene.DoSpin());
        Until(() => b.State == GameState.RUNNING);
        // The pair stops one after the other: when the last reel of a stands, b still has a
        // running one.
        Until(() => a.Reels.TrueForAll(r => r.isStop));
        Assert.False(b.Reels.TrueForAll(r => r.isStop));
        Until(() => !b.isSpining() && !a.machineGameState.spinning);
        Assert.Equal(reports + 1, a.machineGameState.totalSpinTime);
        // The bet of 1,000 is paid once for both machines, and the win is credited once.
        Assert.Equal(coins - 1000 + (long)a.machineGameState.onceSpinWinCoins, UserProfile.Instance.coin);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_feature_machine_takes_the_bet_over_and_gives_it_back()
    {
        MachineController feature = null!;
        Open(set: configs =>
        {
            feature = Another(configs.Node, "FeatureMachine");
            configs.Node.Parent!.Add(new MachineGroupController { featureMachines = [feature] });
        });
        var group = Scene.machineGroupController!;
        var main = group.currentMachine!;
        main.machineGameState.currentBetNumber = 2000;
        group.SetFeatrueMachine();
        // The feature machine starts without a bet of its own, so 2000 can only come from main.
        Assert.Equal((2000, feature, false),
            (feature.machineGameState.currentBetNumber, Machine, main.Node.ActiveSelf));
        group.SetMainMachine();
        Assert.Equal((main, true, false), (Machine, main.Node.ActiveSelf, feature.Node.ActiveSelf));
    }
}
