namespace Game.Actions.Gifts;

/// <summary>Thanks a good customer by name, with coins that count up.</summary>
public sealed class HighPayGiveCoinsDialog : GiftDialog<AddCoin>
{
    [Child("ContentPanel/CoinsText")] IncreaseText coins = null!;

    protected override void Show(AddCoin gift)
    {
        Write("Text", Greeting);
        coins.SetTo_New(gift.count);
    }

    public override void Close()
    {
        if (!StaysForSum(coins)) base.Close();
    }
}
