/*
 * A banner for one machine, named by the ad's para or else the newest machine. Whether the offer
 * stands is asked again at each tap, not kept from setup.
 */
using Game.Actions;

namespace Game.Lobby;

/// <summary>
/// Announces a machine. While the newest one is behind its early-access offer, a tap shows the offer.
/// </summary>
public sealed class AdMachineItemUI : AdItemUI
{
    static NewMachineManager Newest => NewMachineManager.Instance;

    string Machine => DictionaryUtil.GetDictStringByKey(mCarouselAdItem?.para, "MachineConfigName", Newest.machineName);

    bool IsBehindOffer => Newest.IsNewMachine(Machine) && Newest.IsHaveNewMachineOffer;

    protected override void Created()
    {
        base.Created();
        Listen<string>(NewMachineManager.RefreshEarlyAccess, _ => Node.Write("Play/Text", "PLAY"));
    }

    public override void SetConfigData(CarouselAdItem ad)
    {
        // The base stores the ad first; before that, Machine has no para of this ad to read.
        base.SetConfigData(ad);
        var art = MachineArt.Of(Machine);
        Node.Get<MachineCardArt>("Art")?.Show(art);
        if (!Newest.IsNewMachine(Machine)) Node.Write("Label/Text", art.Line);
        if (IsBehindOffer) Node.Write("Play/Text", "GET IT");
    }

    protected override void OnClick()
    {
        // A false result means no offer was shown, and the tap goes on to the machine.
        if (IsBehindOffer && SlotEventPoint.OnMachineOffer()) return;
        IMachineOpener.Current.OpenSceneExchange(Machine, new QMAction().SetOwnerName(Node.Name));
    }
}
