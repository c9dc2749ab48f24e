namespace Events.Sales;

/// <summary>What the largest cocktail adds.</summary>
public sealed class CocktailTreatText : RateText
{
    protected override float GetPromotion() => CocktailTreatItem.More(^1);
}
