using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>The bar towards the key. Its dialog fills it, maybe with the points of a season that is over.</summary>
public sealed class BrixaClanPointSliderPanel : Component
{
    public void SetKeyProgress(int score)
    {
        Node.SetBar("", Clan.GetKeyProgress(score));
        Node.Write("KeyPanel/Text", Clan.GetKeyProgressText(score));
    }
}
