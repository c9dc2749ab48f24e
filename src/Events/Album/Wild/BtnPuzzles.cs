using Game.Profile;
using Game.UI.Tabs;

namespace Events.Album.Wild;

/// <summary>Leads to the puzzle pieces in the player's profile.</summary>
public sealed class BtnPuzzles : Component
{
    protected override void Created() => Node.OnTap("", static () => DialogManager.OpenAtOnce<PersonalDetailDialog>(
        null, static _ => PersonalDetailDialog.ShowTab(CommonBtnMessageType.PersonalPuzzles)));
}
