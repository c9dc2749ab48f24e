using Events.Album.Model;

namespace Events.Album.Spin;

/// <summary>A step of the lucky challenge.</summary>
public sealed class LuckyCardChallengeNodeUI : Component
{
    int _needs;

    public void InitLuckyCardChallengeNode(LuckyCardChanllengeNode step, int cards)
    {
        _needs = step.LuckyCard;
        Node.Write("SpinText", $"+{step.SpinCount}");
        Node.Write("LuckyText", step.LuckyCard);
        Node.Switch("Done", cards >= _needs);
    }

    /// <summary>The bar has climbed to so many cards.</summary>
    public void Pass(float cards)
    {
        if (cards < _needs || Node.Find("Done")!.ActiveSelf) return;
        Node.Switch("Done", true);
        Node.Pop();
        AlbumViews.Sound("card_new");
    }
}
