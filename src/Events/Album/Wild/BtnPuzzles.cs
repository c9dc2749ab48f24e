using Game.Profile;
using Game.UI.Tabs;

namespace Events.Album.Wild;

/// <summary>Leads to the puzzle pieces in the player's profile.</summary>
public sealed class BtnPuzzles : Component
{
    protected override void Created() => Node.OnTap("", static () =>
    {
        // The album may have been opened from a letter in it, and two profiles would share their tabs.
        DialogManager.ForceClose<PersonalDetailDialog>();
        DialogManager.OpenAtOnce<PersonalDetailDialog>(
            null, static _ => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalPuzzles));
    });
}
