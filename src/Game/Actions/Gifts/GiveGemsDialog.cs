namespace Game.Actions.Gifts;

/// <summary>A gift of gems with a message.</summary>
public sealed class GiveGemsDialog : GiftDialog<AddGem>
{
    protected override void Show(AddGem gift) => WriteConfigured(gift);
}
