using Engine.Animation;
using Events.Album.Model;

namespace Events.Album.Packs;

/// <summary>Shows a few cards in a machine's corner, one after the other, and goes by itself.</summary>
public sealed class SpinGetBrixaCardTipPanel : Component
{
    const int Most = 5;
    const float Step = 104, Duration = 5;

    public void OnInitCard(List<Granted> won)
    {
        var cards = won.OrderByDescending(static card => card.IsNew).Take(Most).ToList();
        MonoFun.SetRectTransformWidth(Node, Math.Max(2, cards.Count) * Step + 36);
        foreach (var (i, (card, isNew)) in cards.Index())
        {
            var view = BrixaCardItemUI.Make(Node, "AnimationPanel/CardPanel", card);
            view.Mark(isNew, isNew ? 0 : 1);
            view.Node.LocalPosition = new((i - (cards.Count - 1) / 2f) * Step, 0);
            view.Node.Pop(0.7f, 0.2 + 0.3 * i);
        }
        AlbumViews.Sound("card_new");
        Node.Tap("AnimationPanel/BtnClose", Leave);
        this.After(Duration, Leave);
    }

    void Leave()
    {
        Get<Animator>()?.Trigger("out");
        this.After(0.2, Node.Destroy);
    }
}
