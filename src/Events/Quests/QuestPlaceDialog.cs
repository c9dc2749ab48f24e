using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Events.Quests;

/// <summary>
/// The main screen of a quest. It is left into a machine, or by the way back that its opener has given.
/// </summary>
public abstract class QuestPlaceDialog : ShowingUIDialog
{
    Action? mGoBackCallBack;

    /// <summary>Runs when the player leaves without choosing a machine.</summary>
    public void SetGoBackCallBack(Action? callBack) => mGoBackCallBack = callBack;

    public override void InitUI()
    {
        base.InitUI();
        Listen(TopperPanel.ClickLobbyBtnGoHomeMsg, Close);
        AfterClose(() => mGoBackCallBack?.Invoke());
    }

    /// <param name="entered">Runs when the machine is open, at once if it is already.</param>
    public void LeaveFor(MachineConfig machine, Action entered)
    {
        mGoBackCallBack = null;
        ForceClose();
        if (PlayContext.Current.Machine != machine.name)
        {
            DialogManagerInstance.OpenSceneExchange(null, entered, machine);
            return;
        }
        SlotController.Current?.Stay();
        entered();
    }
}
