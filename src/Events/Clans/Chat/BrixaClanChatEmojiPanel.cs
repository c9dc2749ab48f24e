using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>The emoji to choose from. A choice is sent as a line, its name in brackets.</summary>
public sealed class BrixaClanChatEmojiPanel : Component
{
    public Action? OnClickCallBack { get; set; }

    protected override void Created()
    {
        foreach (var item in Node.Find("Items")!.Children)
        {
            item.Get<BrixaClanEmojiItem>()!.OnClickCallBack = line =>
            {
                OnClickCallBack?.Invoke();
                Clan.AddMyChatMsgData(line);
            };
        }
    }
}
