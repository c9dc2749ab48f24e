using Engine.Animation;
using Events.Album.Model;

namespace Events.Album;

/// <summary>Any card of the album: its front, or its empty pocket. It can be given another card at any time.</summary>
public sealed class BrixaCardItemUI : Component
{
    public const string Part = "BrixaCardItem";

    public BrixaCard? mBrixaCard { get; private set; }

    /// <summary>A new view below the node at a path, showing the card's front.</summary>
    public static BrixaCardItemUI Make(Node screen, string path, BrixaCard card)
    {
        var view = screen.Spawn(path, Part).Get<BrixaCardItemUI>()!;
        view.BrixaCardBaseUIInit(card);
        return view;
    }

    public void SetOnClickCallBack(Action tapped)
    {
        Node.GetOrAdd<TouchArea>();
        Node.GetOrAdd<Button>();
        Node.OnCalmTap("", tapped);
    }

    /// <summary>As it lies in the album: face up with its marks when it is held.</summary>
    public void BrixaCardItemUIInit(BrixaCard card)
    {
        BrixaCardBaseUIInit(card);
        Node.Switch("Front", card.IsCollected());
        Node.Switch("Gap", !card.IsCollected());
        Mark(card.isNew, card.MoreCardCount());
    }

    /// <summary>The front without marks, whether the card is held or not.</summary>
    public void BrixaCardBaseUIInit(BrixaCard card)
    {
        mBrixaCard = card;
        var palette = card.IsAceCard() ? "starsAce" : card.IsGoldCard() ? "starsGold"
            : $"stars{Math.Clamp(card.level, 1, 4)}";
        var scene = card.IsAceCard() ? "album-ace" : card.IsGoldCard() ? "album-gold" : card.myBrixaCardGroup.Palette;
        Node.Get<Image>("Front/Frame")!.Style = card.IsNormalCard() ? "cardFrame" : "cardFrameGold";
        Node.Dress("Front/Frame", palette);
        Node.Dress("Front/StarPlate", palette);
        Node.Dress("Front/Art", scene);
        Node.Dress("Front/Scene/Hill", scene);
        Node.Dress("Front/Scene/Floor", scene);
        Node.Get<Label>("Front/Name")!.Palette = palette;
        Node.Paint("Front/Scene/Picture", card.icon);
        Node.Switch("Front/Shine", !card.IsNormalCard());
        Node.Switch("Front/Mark", !card.IsNormalCard());
        Node.Write("Front/Mark/Text", card.IsAceCard() ? "LUCKY" : "GOLD");
        Node.Paint("Gap/Sign", card.icon);
        foreach (var face in (ReadOnlySpan<string>)["Front", "Gap"])
        {
            Node.Write(face + "/Name", card.GetBrixaCardUIName().ToUpperInvariant());
            MonoFun.SetRectTransformWidth(Node.Find(face + "/StarPlate"), 16 + 22 * card.level);
            foreach (var (i, star) in Node.Find(face + "/Stars")!.Children.Index()) star.ActiveSelf = i < card.level;
        }
        Mark(false, 0);
    }

    public void Mark(bool isNew, int copies)
    {
        Node.Switch("Front/NewImage", isNew);
        Node.Switch("Front/MoreCard", copies > 0);
        Node.Write("Front/MoreCard/Text", $"+{copies}");
    }

    public void TurnDown()
    {
        Node.Switch("Front", false);
        Node.Switch("Back", true);
    }

    /// <summary>Turns the card over; then its stars pop, one after the other.</summary>
    public void Flip()
    {
        var pose = Node.Find("Back")!;
        var front = Node.Find("Front")!;
        Tween.Run(-1f, 1f, 0.35, side =>
        {
            (pose.ActiveSelf, front.ActiveSelf) = (side < 0, side >= 0);
            pose.Scale = front.Scale = new(MathF.Abs(side), 1.12f - 0.12f * MathF.Abs(side));
        }, ActionCurve.Linear, owner: this);
        foreach (var (i, star) in front.Find("Stars")!.Children.Index()) star.Pop(delay: 0.3 + 0.08 * i);
        front.Find("NewImage")!.Pop(delay: 0.45);
    }
}
