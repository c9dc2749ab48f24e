namespace Events.WinPromotions;

/// <summary>A promotion whose buff gathers coins: it shows them, or else leads to the offer.</summary>
/// <param name="coinsKey">Of the buff's "ExtraData".</param>
public abstract class GatheringPendant(string key, string coinsKey) : BuffPendant
{
    protected override PlainEvent Promotion => new(key);

    protected override BuffItem? Buff => Promotion.Buff;

    protected abstract void OpenOffer();

    /// <summary>What the tip adds about the most that it can gather.</summary>
    protected virtual string Limit(BuffItem buff) => "";

    protected override void Fill(BuffItem buff)
    {
        var coins = DictionaryUtil.GetLongByKey(buff.ExtraData, coinsKey);
        Node.Write("UnLock/Text", Utilities.AbbreviateNumber(coins));
        Node.Write("UnLock/Tips/Text",
            $"{Utilities.ThousandSeparatorNumber(coins)} coins are yours so far{Limit(buff)}.");
    }

    protected override void OnClick()
    {
        if (Runs) ShowTip();
        else OpenOffer();
    }
}
