using static Events.Clans.ClanViews;

namespace Events.Clans.Chest;

/// <summary>The bar towards the key.</summary>
public sealed class BrixaClanPointSliderPanel : Component
{
    protected override void Created() => SetKeyProgress(Clan.mBrixaClanClub.score);

    public void SetKeyProgress(int score)
    {
        Node.SetBar("", Clan.GetKeyProgress(score));
        Node.Write("KeyPanel/Text", Clan.GetKeyProgressText(score));
    }
}
