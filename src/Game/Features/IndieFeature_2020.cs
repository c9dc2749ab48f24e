namespace Game.Features;

/// <summary>A live event without game cards, scenery or a main dialog.</summary>
public abstract class IndieFeature_2020 : LiveFeature
{
    public float Score { get; set; }
}
