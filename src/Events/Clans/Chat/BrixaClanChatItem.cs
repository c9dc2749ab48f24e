using System.Globalization;
using System.Numerics;
using Events.Clans.Records;
using Game.Profile;
using static Events.Clans.ClanViews;

namespace Events.Clans.Chat;

/// <summary>What all rows of the chat show: who, when, what, and the writer's likes.</summary>
public class BrixaClanChatItem : PlayAnimatorMono
{
    const float Narrowest = 290, Widest = 590, Margins = 36, LineHeight = 28, Rest = 38, Gap = 4;

    /// <summary>The bubble takes the size of its text.</summary>
    public bool hugs;

    protected ChatMsg mChatMsg { get; private set; } = new();

    protected override void Created()
    {
        base.Created();
        Listen(ClanMsg.Likes, ShowLikes);
        Listen<long>(ClanMsg.ChatState, RefreshState);
    }

    public virtual void SetItemData(ChatMsg message)
    {
        mChatMsg = message;
        var mate = Clan.GetBrixaClanMateByUID(message.uid);
        Node.Get<AvatarIconUI>("Avatar")?.InitAatar(message.uid, mate?.icon ?? message.mHeadIcon, mate?.avatarFrame);
        Node.Write("BG/Name", message.IsOwn ? "YOU" : mate?.name ?? message.mName);
        Node.Get<Label>("BG/Name")?.Palette = $"stars{1 + message.uid.Sum(static letter => letter) % 4}";
        Node.Write("BG/Text", message.mSrtMsg);
        Node.Write("BG/Time", SystemTime.OnTheWall(TimeUtils.ToDateTimeFromMillTimeStamp(message.sendTime))
            .ToString("t", CultureInfo.CurrentCulture));
        ShowLikes();
        if (hugs) Hug(Node.Get<Label>("BG/Text")!);
    }

    /// <summary>The state of some message has changed.</summary>
    protected virtual void RefreshState(long messageId) { }

    void ShowLikes()
    {
        var mate = Clan.GetBrixaClanMateByUID(mChatMsg.uid);
        Node.Switch("BG/Good", mate != null);
        Node.Write("BG/Good/Text", Math.Max(0, mate?.likeNum ?? 0));
    }

    void Hug(Label text)
    {
        var style = Styles.Game.Text(text.Style);
        var width = TextLayout.Measure(text.Text, style, style.Size) + 4;

        // Words don't break where the line ends, so a longer text needs some room to spare.
        var lines = width <= Widest - Margins ? 1 : MathF.Ceiling(width * 1.1f / (Widest - Margins));
        var size = new Vector2(Math.Clamp(width + Margins, Narrowest, Widest), Rest + lines * LineHeight);
        Node.Find("BG")!.SizeDelta = size;
        Node.SetHeight(size.Y + Gap);
    }
}
