using Game.Dialogs;

namespace Game.Slots.Runtime;

public class LevelUpState(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        Stage.Current.Bus.Send(SlotControllerConstants.LevelUpMag);
        if (GameDialogManager.Instance is { } dialogs) dialogs.OpenLevelUpDialog(OnLevelQuit);
        else OnLevelQuit();
    }

    void OnLevelQuit()
    {
        machineGameState.PayLevelUpBonus();
        var bus = Stage.Current.Bus;
        bus.Send("LevelChangeMsg");
        MonoFun.DelayAction(0.5f, () => bus.Send("RefreshMissionProcessMsg"));
        End();
    }
}
