using Events.Contests;

namespace Events.WinPromotions;

/// <summary>The best mega win so far, with the tier that raises it.</summary>
public sealed class MegaWinner() : GatheringPendant("MegaWinner", "CashCoins")
{
    protected override void Fill(BuffItem buff)
    {
        base.Fill(buff);
        var tier = DictionaryUtil.GetFloatByKey(buff.ExtraData, "MegaWinnerTier");
        Node.Switch("UnLock/Tier", tier > 1);
        Node.Write("UnLock/Tier/TierText", Places.Percent(tier));
    }

    /// <summary>Its time is over long before that.</summary>
    protected override string Limit(BuffItem buff) => ", and come when the promotion ends";

    protected override void OpenOffer() => Promotion.Open("MegaWinnerDialog", "Activity");
}
