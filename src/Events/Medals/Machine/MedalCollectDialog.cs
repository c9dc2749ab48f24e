/*
 * Presents the medal described by the action that opened the dialog. The event is dropped locally
 * and reported as seen before anything is drawn, so it counts as shown even if the player never
 * presses accept.
 */
using Game.Lobby;

namespace Events.Medals.Machine;

/// <summary>Shows a won medal, once. Its picks are the player's already.</summary>
public sealed class MedalCollectDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        // Without an action there is nothing to show, but the button is already bound, so the
        // dialog can still be closed.
        if (qmAction == null) return;
        EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        new EventSeenRequest(qmAction.eventID).Send();
        var won = qmAction.para;
        Node.Get<MedalIcon>("ContentPanel/MedalIcon")!
            .Show(DictionaryUtil.GetIntByKey(won, "level"), DictionaryUtil.GetDictStringByKey(won, "icon"));
        Node.Get<MachineCardArt>("ContentPanel/MachineIcon")!
            .Show(MachineArt.Of(DictionaryUtil.GetDictStringByKey(won, "machine")));
        Node.Write("ContentPanel/Name", DictionaryUtil.GetDictStringByKey(won, "name"));
        Node.Write("ContentPanel/Text",
            MedalManager.Instance.GetMedalTaskRewardByIndex(DictionaryUtil.GetIntByKey(won, "index")));
        AudioEntity.Instance.PlayEffect("award");
    }
}
