using Engine.Graphics;

namespace Game.Shop;

/// <summary>A label that tells a promotion's figure on its banner, its shop title or its notice.</summary>
public abstract class RateText : Component
{
    /// <summary>The figure stands at {0}.</summary>
    public string format = "{0}";

    /// <summary>0.5 is 50%.</summary>
    protected abstract float GetPromotion();

    protected virtual string Figure => Utilities.TestPercentString(GetPromotion());

    protected override void Created() => MonoFun.SetTextWithEmpty_text(Get<Label>(), format.Replace("{0}", Figure));
}
