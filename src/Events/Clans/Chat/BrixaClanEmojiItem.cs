namespace Events.Clans.Chat;

/// <summary>An emoji to send; its object's name says which.</summary>
public sealed class BrixaClanEmojiItem : Component
{
    public Action<string>? OnClickCallBack { get; set; }

    protected override void Created()
    {
        var line = $"[{Node.Name}]";
        Node.SetPicture("", BrixaClanChatEmojiItem.PictureOf(line) ?? "");
        Node.OnTap("", () => OnClickCallBack?.Invoke(line));
    }
}
