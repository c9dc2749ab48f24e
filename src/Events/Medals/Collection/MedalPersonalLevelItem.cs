/*
 * Shows one medal level's icon and its count, both read anew on each OnInit.
 */
namespace Events.Medals.Collection;

public sealed class MedalPersonalLevelItem : Component
{
    public int medalLevel;

    public void OnInit()
    {
        Node.Get<MedalIcon>("Medal")!.Show(medalLevel, "2b50");
        Node.Write("Text", MedalManager.Instance.GetMachineMedalCurrentLevelCount(medalLevel));
    }
}
