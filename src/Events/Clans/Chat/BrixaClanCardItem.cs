/*
 * Lets the player pick a card to ask for. The choice lives in Clan.RequestCard, which the items
 * share; each tap changes it and sends a message, on which every item sets its own mark.
 */
using Events.Album;
using Events.Album.Model;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>A card to choose; at most one is chosen.</summary>
public sealed class BrixaClanCardItem : Component
{
    public const string ChoiceCardMsg = "ChoiceCardMsg";

    BrixaCard? _card;

    bool IsChoice => _card != null && Clan.RequestCard == _card;

    protected override void Created()
    {
        Node.OnCalmTap("", () =>
        {
            Clan.RequestCard = IsChoice ? null : _card;
            Stage.Bus.Send(ChoiceCardMsg);
        });
        Listen(ChoiceCardMsg, () => Node.Switch("Choice", IsChoice));
    }

    public void InitCard(BrixaCard card) => Node.Get<BrixaCardItemUI>("Card")!.BrixaCardBaseUIInit(_card = card);
}
