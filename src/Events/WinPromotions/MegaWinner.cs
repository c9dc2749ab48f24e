using Events.Contests;

namespace Events.WinPromotions;

/// <summary>The best mega win so far, with the tier that raises it.</summary>
public sealed class MegaWinner() : GatheringPendant(Key, Coins)
{
    const string Key = "MegaWinner", Coins = "CashCoins";

    /// <summary>They come when the promotion ends, and the time of their pack may be over long before that.</summary>
    internal static long Gathered =>
        DictionaryUtil.GetLongByKey(BuffDataManager.Instance.GetBuffNodeByKeyNotCheck(Key)?.ExtraData, Coins);

    protected override void Fill(BuffItem buff)
    {
        base.Fill(buff);
        var tier = DictionaryUtil.GetFloatByKey(buff.ExtraData, "MegaWinnerTier");
        Node.Switch("UnLock/Tier", tier > 1);
        Node.Write("UnLock/Tier/TierText", Places.Percent(tier));
    }

    protected override string Limit(BuffItem buff) => ", and come when the promotion ends";

    /// <summary>Another pack can raise what is the player's already.</summary>
    protected override void FillOffer()
    {
        if (Gathered == 0) return;
        Node.Write("Lock/Name", Utilities.AbbreviateNumber(Gathered));
        Node.Write("Lock/Get/Text", "MORE");
    }

    protected override void OpenOffer() => Promotion.Open(nameof(MegaWinnerDialog), "Activity");
}
