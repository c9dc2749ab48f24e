using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>Leads to the choice of a card, or counts down until the player may ask again.</summary>
public sealed class BrixaClanChatCardPanel : Component
{
    public Action? OnClickCallBack { get; set; }

    protected override void Created() => Node.OnTap("", () =>
    {
        if (!Clan.IsCanRequestGift()) return;
        OnClickCallBack?.Invoke();
        Clan.Open<BrixaClanChooseCardDialog>();
    });

    protected override void Shown() => Draw();

    void Draw()
    {
        var may = Clan.IsCanRequestGift();
        Node.Switch("Lock", !may);
        Node.Write("Lead", may ? "Ask for" : "Ask again in");
        if (may) Node.Write("Text", "CARDS");
        else CountdownText.Start(Node, "Text", Clan.GetMateRequestGiftTime(), Draw);
    }
}
