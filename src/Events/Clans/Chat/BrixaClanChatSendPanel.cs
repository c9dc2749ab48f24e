using Game.Profile;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>The bar below the chat: a line, an emoji, or the wish for a card.</summary>
public sealed class BrixaClanChatSendPanel : Component
{
    [Child("InputField")] InputField input = null!;
    [Child("EmojiPanel")] BrixaClanChatEmojiPanel emojis = null!;
    [Child("CardPanel")] BrixaClanChatCardPanel cards = null!;

    protected override void Created()
    {
        Node.OnTap("BtnSend", Post);
        Node.OnCalmTap("BtnEmoji", OpenEmojiPanel);
        Node.OnCalmTap("BtnRequest", OpenCardPanel);
        input.Shows = static typed => ShieldLexiconManager.Instance.Clean(typed);
        input.Submitted.Add(_ =>
        {
            Post();

            // The enter key leaves the field, but a talk goes on.
            this.After(Clock.Step, input.Focus);
        });
        cards.OnClickCallBack = OpenCardPanel;
        emojis.OnClickCallBack = OpenEmojiPanel;
    }

    void OpenEmojiPanel() => emojis.Node.ActiveSelf = !emojis.Node.ActiveSelf;

    void OpenCardPanel() => cards.Node.ActiveSelf = !cards.Node.ActiveSelf;

    void Post()
    {
        if (!string.IsNullOrWhiteSpace(input.Text))
        {
            Clan.AddMyChatMsgData(input.Text);
            input.Text = "";
        }
        input.Focus();
    }
}
