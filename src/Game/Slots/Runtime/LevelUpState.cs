using Game.Actions;
using Game.Dialogs;

namespace Game.Slots.Runtime;

/// <summary>
/// A spin has brought a new level. Some levels bring a dialog, every fifth of them a richer one while the booster runs;
/// the others a small note beside the bar. A new VIP level is shown before.
/// </summary>
public class LevelUpState(MachineGameState state) : ResultState(state)
{
    public override void Run()
    {
        var bus = Stage.Current.Bus;
        bus.Send(SlotControllerConstants.LevelUpMag);
        if (!UserProfile.Instance.vipLevelUp)
        {
            OpenLevelUp();
            return;
        }
        DialogManagerInstance.Open(new("VipLevelUpDialog", null) { Close = OpenLevelUp });
        bus.Send(SlotControllerConstants.VIPLevelUpMag);
    }

    void OpenLevelUp()
    {
        var (profile, bonus) = (UserProfile.Instance, machineGameState.levelUpBonus);
        if (GroupConfig.levelData.b)
        {
            var done = Enumerable.Range(profile.lv - machineGameState.LevelUps, machineGameState.LevelUps);
            var blast = done.Any(static level => level % 5 == 0)
                && BuffDataManager.Instance.GetBuffNodeByKey("LevelBlast") != null;
            DialogManagerInstance.Open(new("LevelUpDialog", null)
            {
                ResourcePath = blast ? "LevelUpBlastDialog" : "", Close = OnLevelQuit,
                Init = dialog => (dialog as ILevelUpDialog)?.DialogInit(profile.lv, bonus, blast),
            });
        }
        else
        {
            var bus = Stage.Current.Bus;
            bus.Send(SlotControllerConstants.ShowLevelUpSmallMsg, bonus, profile.lv, profile.vipLevel);
            bus.Send(SlotControllerConstants.ShowBetUpdateMsg);
            OnLevelQuit();
            // There is no dialog to close: the small message has been read by then. If the next level is already on its
            // way, its own end tells what both have brought. Who has left the machine finds it on his way home.
            var level = profile.lv;
            MonoFun.DelayAction(2, () =>
            {
                if (UserProfile.Instance.lv == level && SlotController.Current != null) SlotEventPoint.OnLevelClose();
            });
        }
        ThirdPartyTraceManager.Instance.LEVEL_CHANGE_Trace();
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

/// <summary>Shows what a new level brings.</summary>
public interface ILevelUpDialog
{
    /// <param name="bonus">Coins for the level.</param>
    void DialogInit(int lv, long bonus, bool isLevelBlastDialog);
}
