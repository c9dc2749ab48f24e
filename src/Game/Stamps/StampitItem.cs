using Engine.Animation;

namespace Game.Stamps;

/// <summary>
/// Below an offer, the stamps that the player has: they rise for two seconds, before the row of benefits.
/// </summary>
public sealed class StampitItem : Component
{
    [Child("Card")] Node card = null!;

    protected override void Created()
    {
        if (StampCard.Data == null) return;
        StampItItemUI.Fill(card, int.MaxValue);
        this.After(1, () => card.ActiveSelf = true);
        this.After(3, () => MonoFun.PlayAnimation(card.Get<Animator>(), "out"));
        this.After(4, () => card.ActiveSelf = false);
    }
}
