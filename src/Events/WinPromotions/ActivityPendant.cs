/*
 * Ties a gathering pendant to an activity, whose level check decides whether it is offered. The
 * concrete pendants supply only a key and the sale dialog that opens when no buff runs.
 */
using Game.Actions.Activities;

namespace Events.WinPromotions;

/// <summary>The pendant of a promotion that is an activity.</summary>
public abstract class ActivityPendant(string key, string offer) : GatheringPendant(key, "coins")
{
    protected override bool IsOffered => ActivityDataManager.Instance.GetCheckLevel(Promotion.Key);

    protected override void OpenOffer() => IDialogOpener.Current.Open(new(offer, null, AtOnce: true));
}

public sealed class JackpotWinPanel() : ActivityPendant("JackpotWins", nameof(JackpotWinSaleDialog));

public sealed class UltimateWinnerSlotRightPendant()
    : ActivityPendant("UltimateWinner", nameof(UltimateWinnerSaleDialog));
