namespace Game.Actions.Gifts;

/// <summary>The week's gift of coins.</summary>
public sealed class WeekGiveCoinsDialog : GiftDialog<AddCoin>
{
    protected override void Show(AddCoin gift) => Write("CoinsText", Utilities.ThousandSeparatorNumber(gift.count));
}
