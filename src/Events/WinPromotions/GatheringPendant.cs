namespace Events.WinPromotions;

/// <summary>A promotion whose buff gathers coins: it shows them, or else leads to the offer.</summary>
/// <param name="coinsKey">Of the buff's "ExtraData".</param>
public abstract class GatheringPendant(string key, string coinsKey) : BuffPendant
{
    protected override PlainEvent Promotion => new(key);

    protected override BuffItem? Buff => Promotion.Buff;

    protected abstract void OpenOffer();

    protected override void Fill(BuffItem buff)
    {
        var coins = DictionaryUtil.GetLongByKey(buff.ExtraData, coinsKey);
        Node.Write("UnLock/Text", Utilities.AbbreviateNumber(coins));
        Node.Write("UnLock/Tips/Text", $"{Utilities.ThousandSeparatorNumber(coins)} coins are yours so far.");
    }

    protected override void OnClick()
    {
        if (Runs) ShowTip();
        else OpenOffer();
    }
}
