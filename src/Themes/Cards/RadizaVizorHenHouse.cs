namespace Themes.Cards;

/// <summary>Grows with the turkeys of the bet: the more hens look out of it, the sooner it opens.</summary>
public sealed class RadizaVizorHenHouse : PlayAnimatorMono
{
    [Child("Levels")] Node levels = null!;

    public void RefreshHenHouseState(int level)
    {
        foreach (var (index, hen) in levels.Children.Index()) hen.Get<Lamp>()!.Lit = index < level;
    }
}
