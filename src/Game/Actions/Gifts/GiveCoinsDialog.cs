namespace Game.Actions.Gifts;

/// <summary>A gift of coins with a message.</summary>
public sealed class GiveCoinsDialog : GiftDialog<AddCoin>
{
    protected override void Show(AddCoin gift) => WriteConfigured(gift);
}
