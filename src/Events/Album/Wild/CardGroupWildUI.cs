using Events.Album.Model;

namespace Events.Album.Wild;

/// <summary>A group with those of its cards that a wild card may give.</summary>
public sealed class CardGroupWildUI : Component
{
    public List<BrixaCardWildItemUI> Items { get; } = [];

    /// <param name="selectCardCallBack">None while there is nothing to pick cards with.</param>
    public void CardGroupWildUIInit(BrixaCardGroup group, List<BrixaCard> cards, Action<BrixaCard>? selectCardCallBack)
    {
        Node.Paint("GroupPanel/Icon", group.icon);
        Node.Write("GroupPanel/Text", group.name.ToUpperInvariant());
        Node.Bar("GroupPanel/Slider", group.GetCollectProgress(), group.GetCollectProgressText());
        foreach (var card in cards)
        {
            Items.Add(Node.Spawn("CardPanel", "BrixaCardWildItemUI").Get<BrixaCardWildItemUI>()!);
            Items[^1].BrixaCardWildUIInit(card, selectCardCallBack);
        }
    }

    /// <summary>Gives back how many cards show; without any, the row goes too.</summary>
    /// <param name="shows">None for all cards.</param>
    public int SetShowMyCard(Predicate<BrixaCard>? shows)
    {
        foreach (var item in Items) item.Node.ActiveSelf = shows?.Invoke(item.Card) != false;
        var shown = Items.Count(static item => item.Node.ActiveSelf);
        Node.ActiveSelf = shown > 0;
        return shown;
    }
}
