/*
 * Adds a slider switch and a button to the inherited medal display. The button closes the trophy
 * dialog and opens the profile at its medals tab.
 */
using Game.Profile;

namespace Events.Medals.Collection;

/// <summary>The open machine's medal on its trophy board. It leads to the collection.</summary>
public sealed class MedalSlotPanel : Machine.MedalCurrentItem
{
    protected override void Created()
    {
        base.Created();
        // The slider is hidden where the open machine has no medal.
        Node.Switch("Slider", MedalManager.Instance.CheckMachineHasMedal(MedalManager.Machine));
        Node.OnTap("BtnPersonal", static () =>
        {
            Stage.Current.Bus.Send("CloseTrophySlotMainDialogMsg");
            IDialogOpener.Current.Open(new(nameof(PersonalDetailDialog), null, AtOnce: true)
            {
                Init = static _ => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalMedal),
            });
        });
    }
}
