using Game.Lobby;

namespace Events.Medals.Machine;

/// <summary>Shows a won medal, once. Its picks are the player's already.</summary>
public sealed class MedalCollectDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        if (qmAction == null) return;
        EventManager.Instance.RemoveServerEventByID(qmAction.eventID);
        var (medals, index) = (MedalManager.Instance, DictionaryUtil.GetIntByKey(qmAction.para, "index"));
        var machine = DictionaryUtil.GetDictStringByKey(qmAction.para, "machine", MedalManager.Machine);
        Node.Get<MedalIcon>("ContentPanel/MedalIcon")!
            .Show(medals.GetMedalLevelByIndex(index), medals.GetMedalIconByIndex(index, machine));
        Node.Get<MachineCardArt>("ContentPanel/MachineIcon")!.Show(MachineArt.Of(machine));
        Node.Write("ContentPanel/Name", medals.GetMedalNameByIndex(index, machine));
        Node.Write("ContentPanel/Text", medals.GetMedalTaskRewardByIndex(index));
        AudioEntity.Instance.PlayEffect("award");
    }
}
