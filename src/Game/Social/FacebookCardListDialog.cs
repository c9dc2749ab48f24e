/*
 * Fills the scroll list with spare cards, then switches EmptyPanel by its child count, which is
 * right only after the filling.
 */
using Game.Dialogs;
using Game.Profile;

namespace Game.Social;

/// <summary>The cards that the player has more than once.</summary>
public sealed class FacebookCardListDialog : UIDialog
{
    [Child("ContentPanel/ScrollView/Viewport/Content")] Node brixaCardItemUIParent = null!;

    public override void InitUI()
    {
        base.InitUI();
        ProfileNeighbours.ShowSpareCards(brixaCardItemUIParent);
        Node.Switch("ContentPanel/EmptyPanel", brixaCardItemUIParent.Children.Count == 0);
    }
}
