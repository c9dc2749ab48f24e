/*
 * Shows one spare card with buttons to add a copy or take one back. It keeps no count: taps go to
 * the callbacks given at init, and the owner then calls Show, which reads the selection and needs
 * the init first.
 */
using Events.Album.Model;

namespace Events.Album.Wheel;

/// <summary>A spare card, with how many of its copies are to be traded.</summary>
public sealed class SelectCardItem : Component
{
    BrixaCardItemUI mBrixaCardItemUI = null!;

    public void SelectCardItemInit(BrixaCard card, Action add, Action sub)
    {
        mBrixaCardItemUI = BrixaCardItemUI.Make(Node, "Card", card);
        Node.OnTap("BtnAdd", add);
        Node.OnTap("BtnSub", sub);
    }

    public void Show(StarSelection selection)
    {
        var card = mBrixaCardItemUI.mBrixaCard!;
        var picked = selection.Picked(card);
        // Passes on what remains: 4 spare copies with 1 picked give 3.
        mBrixaCardItemUI.Mark(false, card.MoreCardCount() - picked);
        Node.Write("Text", picked);
        Node.Switch("Picked", picked > 0);
        Node.Enable("BtnAdd", selection.CanAdd(card));
        Node.Enable("BtnSub", picked > 0);
    }
}
