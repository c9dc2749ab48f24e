/*
 * Shows one card, reports taps on it to a callback, and draws it as picked or not. The caller
 * holds the picks and passes the state to Show, which needs Card from the init.
 */
using Events.Album.Model;

namespace Events.Album.Wild;

/// <summary>A card that a wild card may give. A missing one is dim until it is picked.</summary>
public sealed class BrixaCardWildItemUI : Component
{
    public BrixaCard Card { get; private set; } = null!;

    public void BrixaCardWildUIInit(BrixaCard card, Action<BrixaCard>? selectCardCallBack)
    {
        Card = card;
        Node.Name = $"Card{card.myBrixaCardGroup.index}_{card.index}";
        var view = BrixaCardItemUI.Make(Node, "Card", card);
        if (selectCardCallBack != null) view.SetOnClickCallBack(() => selectCardCallBack(card));
        view.Mark(false, card.count);
        view.Node.Write("Front/MoreCard/Text", $"x{card.count}");
    }

    public void Show(bool picked)
    {
        // Show runs again for cards already ticked, so only a newly picked one pops. The check
        // must precede the switch of Tick below.
        if (picked && !Node.Find("Tick")!.ActiveSelf) Node.Find("Tick")!.Pop();
        Node.Switch("SelectLight", picked);
        Node.Switch("Tick", picked);
        Node.Switch("Shade", !picked && !Card.IsCollected());
    }
}
