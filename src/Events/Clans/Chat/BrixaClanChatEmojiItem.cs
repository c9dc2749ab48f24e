using Events.Clans.Records;

namespace Events.Clans.Chat;

public sealed class BrixaClanChatEmojiItem : BrixaClanChatItem
{
    static readonly HashSet<string> Lines = [.. Enumerable.Range(1, 12).Select(static number => $"[emoji_{number}]")];

    /// <summary>Null for any line but one of the set: what others write never becomes a picture's name.</summary>
    public static string? PictureOf(string line) => Lines.Contains(line) ? "BrixaClanChat/" + line[1..^1] : null;

    public override void SetItemData(ChatMsg message)
    {
        base.SetItemData(message);
        Node.SetPicture("BG/Emoji", PictureOf(message.mSrtMsg) ?? "");
    }
}
